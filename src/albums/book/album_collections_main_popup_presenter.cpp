/*
 * Leads the player through the album and keeps the view in step with the collection. _shownSet is
 * the state that matters: empty means the page with the sets, otherwise it is the index of the
 * open set. Each page is built anew from the album and the collected cards. Opening a set marks
 * its new cards as seen, and changes in the collection renew the badges while the sets are on
 * show.
 */
#include "albums/book/album_collections_main_popup_presenter.h"

#include "engine/base/log.h"

#include <algorithm>

namespace velmora
{
namespace
{
int CountCollected(const AlbumCollectionsAlbumSetPayload& set, const AlbumCollectionsIds& collected)
{
    // Counts over the cards of the set and not over the collected ids, so cards of other sets
    // don't add to it.
    return static_cast<int>(
        std::ranges::count_if(set.Cards, [&](auto& card) { return collected.Contains(card.CardId); }));
}
}

void AlbumCollectionsMainPopupPresenter::InitView()
{
    // Checked first, because the album and the rewards below are taken from the active event.
    if (!_activeEvent.IsActive())
        throw std::logic_error("There is no album to look at now");
    _album = &_activeEvent.Album();
    _rewards = &_activeEvent.Rewards();
    Listen(View()->NextPageButton().Clicked, &AlbumCollectionsMainPopupPresenter::ShowNextSet);
    Listen(View()->PrevPageButton().Clicked, &AlbumCollectionsMainPopupPresenter::ShowPreviousSet);
    Listen(_collection.CollectedTotalCardsIdsChanged, &AlbumCollectionsMainPopupPresenter::ShowUnseenCards);
    Listen(_collection.CollectedSeenCardsIdsChanged, &AlbumCollectionsMainPopupPresenter::ShowUnseenCards);
    ShowAlbum();
}

void AlbumCollectionsMainPopupPresenter::ShowAlbum()
{
    // Must come before ShowUnseenCards at the end, which does nothing while a set counts as open.
    _shownSet.reset();
    View()->ShowAlbum(_album->AlbumName, _collection.FullyCollected());
    // The handlers of both buttons read _shownSet, which is empty on this page, so the buttons
    // have to be off here.
    View()->ActivatePageButtons(false, false);
    auto collected = _collection.CollectedTotalCardsIds();
    for (auto& set : _album->Sets)
    {
        auto& icon = View()->AddSet();
        icon.Init(set, _looks, CountCollected(set, collected));
        ShowReward(set.ID, icon.RewardPlaceholder());
        Listen(icon.ShowSetButtonClicked, &AlbumCollectionsMainPopupPresenter::ShowSetWithId);
    }
    ShowUnseenCards();
}

void AlbumCollectionsMainPopupPresenter::ShowSetWithId(std::string setId)
{
    // An unknown id gives the distance to the end, which is the number of sets: 10 for ten sets.
    // ShowSet turns such an index away.
    ShowSet(std::ranges::find(_album->Sets, setId, &Set::ID) - _album->Sets.begin());
}

void AlbumCollectionsMainPopupPresenter::ShowSet(std::size_t index)
{
    // Also catches a step past either end: after the last set the index equals the size, and
    // before the first one 0 - 1 wraps round to the largest std::size_t.
    if (index >= _album->Sets.size())
        return;
    _shownSet = index;
    auto& set = _album->Sets[index];
    auto collected = _collection.CollectedTotalCardsIds();
    // Taken before the cards are marked as seen below, otherwise no card on this page would be
    // shown as new.
    auto unseen = UnseenCardsIds(set);
    View()->ShowSet(set.Name, CountCollected(set, collected), static_cast<int>(set.Cards.size()));
    // With three sets, index 0 has only a next page, index 1 has both, and index 2 has only a
    // previous one, as 3 < 3 is false.
    View()->ActivatePageButtons(index > 0, index + 1 < _album->Sets.size());
    for (auto& card : set.Cards)
    {
        auto& icon = View()->AddCard();
        _looks.ShowCard(icon, set.ID, card);
        icon.SetUnseenIndication(std::ranges::count(unseen, card.CardId) > 0);
        if (!collected.Contains(card.CardId))
            icon.ShowMissing();
    }
    ShowReward(set.ID, View()->RewardPlaceholder());
    if (!unseen.empty())
        _collection.UpdateSeenCardsIds(unseen);
}

void AlbumCollectionsMainPopupPresenter::ShowReward(const std::string& setId, SceneObject& place) const
{
    auto reward = _rewards->FindReward(setId);
    // A missing reward is logged and its place stays empty; the rest of the page is still shown.
    if (!reward)
        return LogError("Nobody knows what a set of cards brings, setId={}", setId);
    ShowRewardPicture(TaskProgressionGoodsPayload(*reward), _rewardViews, place);
}

std::vector<std::string> AlbumCollectionsMainPopupPresenter::UnseenCardsIds(const Set& set) const
{
    std::vector<std::string> unseen;
    auto collected = _collection.CollectedTotalCardsIds();
    auto seen = _collection.CollectedSeenCardsIds();
    for (auto& card : set.Cards)
        if (collected.Contains(card.CardId) && !seen.Contains(card.CardId))
            unseen.push_back(card.CardId);
    return unseen;
}

void AlbumCollectionsMainPopupPresenter::ShowUnseenCards()
{
    // While a set is open its cards keep their marks, even though they have just become seen. The
    // badges of the sets are renewed when ShowAlbum runs again.
    if (_shownSet)
        return;
    for (auto& icon : View()->Sets())
        if (auto* set = _album->FindSet(icon->SetId()))
            icon->SetUnseenIndication(static_cast<int>(UnseenCardsIds(*set).size()));
}

void AlbumCollectionsMainPopupPresenter::OnCloseButtonClicked()
{
    // ShowAlbum empties _shownSet, so the next press closes the window.
    if (_shownSet)
        ShowAlbum();
    else
        BaseWindowPresenter::OnCloseButtonClicked();
}
}
