#include "albums/reveal/album_collections_cards_reveal_controller.h"

#include "engine/tasks/waits.h"

namespace velmora
{
void AlbumCollectionsCardsRevealController::Initialize()
{
    _packs.AmountChanged.Add(this, &AlbumCollectionsCardsRevealController::OnCardsPacksAmountChanged);
    TryRevealAllAvailable();
}

void AlbumCollectionsCardsRevealController::OnCardsPacksAmountChanged(AlbumCollectionsCardsPackType cardsPackType,
                                                                      int /*before*/, int now)
{
    // On the tournaments' screen they have their own moments.
    if (now > 0 && _screens.CurrentIndex() != LobbyScreenIds::Tournaments)
        EnqueueRevealSpecific(cardsPackType);
}

void AlbumCollectionsCardsRevealController::TryRevealAllAvailable()
{
    for (auto type : _packs.AvailableTypes())
        EnqueueRevealSpecific(type);
}

void AlbumCollectionsCardsRevealController::EnqueueRevealSpecific(AlbumCollectionsCardsPackType cardsPackType)
{
    auto cards = _extractor.Extract(cardsPackType);
    if (!cards.empty())
        _turns.EnqueueAfterPopups([this, cardsPackType, cards](CancellationToken token)
                                  { return RevealAsync(cardsPackType, cards, std::move(token)); },
                                  LobbyInitializedActionsQueue::AlbumCollectionsLevelReward);
}

Task<> AlbumCollectionsCardsRevealController::RevealAllAvailableAsync(CancellationToken token)
{
    for (auto type : _packs.AvailableTypes())
        for (int left = _packs.GetAmount(type); left > 0; left--)
            if (auto cards = _extractor.Extract(type); !cards.empty())
            {
                co_await _turns.ShowAsync([=, this](CancellationToken inTurn)
                                          { return RevealAsync(type, cards, std::move(inTurn)); }, token);
                // A set that it has finished comes first.
                co_await _turns.WaitForOthersAsync(token);
            }
}

Task<> AlbumCollectionsCardsRevealController::RevealAsync(AlbumCollectionsCardsPackType cardsPackType, Cards cards,
                                                          CancellationToken token)
{
    // While it waited, its pack may have been opened elsewhere.
    if (_packs.GetAmount(cardsPackType) < 1)
        co_return;
    auto reveal = Make<AlbumCollectionsCardsRevealPopupProperties>();
    reveal->CardsPack = cardsPackType;
    reveal->Cards = cards;
    auto collected = _collection.CollectedTotalCardsIds();
    for (auto& card : cards)
        if (!collected.Contains(card.CardId))
            reveal->UnseenCardsIds.push_back(card.CardId);
    // A pack that was open when the next album began is opened again, with that one's cards.
    reveal->Collect = [=, this, album = _collection.AlbumFile()]
    {
        if (album == _collection.AlbumFile())
            Collect(cardsPackType, cards);
    };
    co_await _popup.ShowAsync(std::move(reveal), {}, std::move(token));
}

void AlbumCollectionsCardsRevealController::Collect(AlbumCollectionsCardsPackType cardsPackType, const Cards& cards)
{
    // First the cards: the sets that they finish come before the next pack.
    Tell("Cards are collected", [&] { _collection.CollectCards(cards); });
    _packs.TryChangeAmount(cardsPackType, -1);
}
}
