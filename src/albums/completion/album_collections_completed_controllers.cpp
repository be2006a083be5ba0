/*
 * Turns collected cards into offered rewards. New cards or the opening of the main popup make both
 * controllers check what is finished; an offer then waits in the lobby's queue, and its popup
 * calls Claim. Claiming a set raises CollectedSetsIdsChanged, which makes the album's controller
 * check whether that was the last one. The same offer can be queued several times, so each looks
 * again at its turn whether it was claimed meanwhile.
 */
#include "albums/completion/album_collections_completed_controllers.h"

#include "engine/base/log.h"

namespace velmora
{
void AlbumCollectionsSetCompletedController::Initialize()
{
    using Controller = AlbumCollectionsSetCompletedController;
    _collection.CollectedTotalCardsIdsChanged.Add(this, &Controller::ShowFinishedSets);
    _mainPopup.WindowOpening.Add(this, &Controller::ShowFinishedSets);
}

void AlbumCollectionsSetCompletedController::ShowFinishedSets()
{
    // The ids come from this same active album, so FindSet finds each of them.
    for (auto& setId : _sets.FinishedUncollectedSetsIds())
        ShowSet(*_activeEvent.Album().FindSet(setId));
}

void AlbumCollectionsSetCompletedController::ShowSet(const AlbumCollectionsAlbumSetPayload& set)
{
    auto reward = _activeEvent.Rewards().FindReward(set.ID);
    if (!reward)
        return LogError("Nobody knows what a finished set of cards brings, setId={}", set.ID);
    // Copies the set and the reward into the queued call, as it runs after this method has
    // returned.
    _turns.Enqueue([=, this](CancellationToken token) { return ShowSetAsync(set, reward, std::move(token)); },
                   LobbyInitializedActionsQueue::AlbumCollectionsSetCompletedReward);
}

Task<> AlbumCollectionsSetCompletedController::ShowSetAsync(AlbumCollectionsAlbumSetPayload set, GoodsPayloadPtr reward,
                                                            CancellationToken token)
{
    // It joins the line whenever cards come.
    if (_collection.CollectedSetsIds().Contains(set.ID))
        co_return;
    // Built before the set is moved into the popup, since it needs the set's id. It also notes the
    // album that fills now, for Claim to compare.
    auto claim = [this, setId = set.ID, album = _collection.AlbumFile(), reward] { Claim(setId, album, reward); };
    co_await _popup.OfferAsync(std::move(set), reward, claim, std::move(token));
}

void AlbumCollectionsSetCompletedController::Claim(const std::string& setId, const std::string& album,
                                                   const GoodsPayloadPtr& reward)
{
    // They had it when the next album began.
    if (album != _collection.AlbumFile())
        return;
    // Recorded before the gift is given, so from here on the set no longer counts as finished and
    // unclaimed.
    Tell("A set's reward is claimed", [&] { _collection.CollectSets({setId}); });
    GiveGift(_goods, {reward}, GoodsChangeSubReason::CollectSetRewards);
}

void AlbumCollectionsAlbumCompletedController::Initialize()
{
    using Controller = AlbumCollectionsAlbumCompletedController;
    _collection.CollectedTotalCardsIdsChanged.Add(this, &Controller::CheckAlbumCompletion);
    _collection.CollectedSetsIdsChanged.Add(this, &Controller::CheckAlbumCompletion);
    _mainPopup.WindowOpening.Add(this, &Controller::CheckAlbumCompletion);
}

void AlbumCollectionsAlbumCompletedController::CheckAlbumCompletion()
{
    if (_album.IsAlbumReadyToComplete())
        ShowAlbumCompleted();
}

// Doesn't check whether the album is ready; that is up to CheckAlbumCompletion. An album whose
// reward was claimed still shows nothing, as ShowAlbumAsync stops there.
void AlbumCollectionsAlbumCompletedController::ShowAlbumCompleted()
{
    auto reward = _activeEvent.Rewards().FindReward(AlbumCollectionsRewardsConfig::AlbumId);
    if (!reward)
        return LogError("Nobody knows what a finished album brings");
    _turns.Enqueue([=, this](CancellationToken token) { return ShowAlbumAsync(reward, std::move(token)); },
                   LobbyInitializedActionsQueue::AlbumCollectionsAlbumCompletedReward);
}

Task<> AlbumCollectionsAlbumCompletedController::ShowAlbumAsync(GoodsPayloadPtr reward, CancellationToken token)
{
    if (_collection.FullyCollected())
        co_return;
    auto claim = [=, this, album = _collection.AlbumFile()] { Claim(album, reward); };
    // The sets are read only now, when the turn has come, and copied for the popup.
    co_await _popup.OfferAsync(_activeEvent.Album().Sets, reward, claim, std::move(token));
}

void AlbumCollectionsAlbumCompletedController::Claim(const std::string& album, const GoodsPayloadPtr& reward)
{
    if (album != _collection.AlbumFile())
        return;
    // Once this is set, IsAlbumReadyToComplete answers false and no further offer is queued.
    Tell("The album's reward is claimed", [this] { _collection.SetFullyCollected(true); });
    GiveGift(_goods, {reward}, GoodsChangeSubReason::CollectAlbumRewards);
}
}
