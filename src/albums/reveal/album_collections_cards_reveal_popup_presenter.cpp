/*
 * Fills the reveal popup from its properties and carries out the collecting. The pack and the
 * cards are created when the view is set up. On a click the cards are handed over first, and only
 * then fly to the album's icon and let the window close.
 */
#include "albums/reveal/album_collections_cards_reveal_popup_presenter.h"

#include <algorithm>

namespace velmora
{
void AlbumCollectionsCardsRevealPopupPresenter::InitView()
{
    auto view = View();
    auto& reveal = *Properties();
    view->SetPack(_packs.GetTemplate(reveal.CardsPack).Create(&view->CardsPackPlaceHolder()));
    for (auto& card : reveal.Cards)
    {
        auto* set = _activeEvent.Album().FindSetOfCard(card.CardId);
        // Without its set a card can't be drawn.
        if (!set)
            throw std::logic_error("The event of these cards has just ended");
        auto& cardView = view->AddCard();
        _looks.ShowCard(cardView.Icon(), set->ID, card);
        cardView.Icon().SetUnseenIndication(std::ranges::count(reveal.UnseenCardsIds, card.CardId) > 0);
        cardView.Init(card.Type);
    }
    Listen(view->CollectButtonClicked, &AlbumCollectionsCardsRevealPopupPresenter::OnCollectClicked);
}

void AlbumCollectionsCardsRevealPopupPresenter::OnCollectClicked()
{
    // The callback is taken out before it is called, so it can't run twice. It comes before the
    // flight, so closing the popup midway costs the player nothing.
    if (auto collect = std::exchange(Properties()->Collect, {}))
        Tell("The cards of a pack are collected", collect);
    Forget(CollectAsync());
}

Task<> AlbumCollectionsCardsRevealPopupPresenter::CollectAsync()
{
    try
    {
        // Without the icon in the lobby, the cards fly back to where the pack was.
        auto icon = _statusPanel.View();
        co_await View()->HideCardsAsync(icon ? icon->Object().Position() : View()->CardsPackPlaceHolder().Position());
    }
    catch (const OperationCancelled&)
    {
        // Something closed the popup under them.
    }
    // The popup may have been closed during the flight, and then there is nothing left to
    // continue.
    if (IsWindowOpen())
        OnContinueButtonClicked();
}
}
