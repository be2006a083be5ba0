#pragma once

#include "engine/container/lifecycle.h"
#include "foundation/scenes/scene_loader.h"
#include "ui/lobby/actions_queue.h"

#include <optional>

namespace velmora
{
// Everything that wants to be shown in the lobby, from its beginning until another scene is being loaded. Features join
// the line while the lobby's services initialise, and later whenever they like:
//
//     queue.Enqueue([this](CancellationToken token) { return ShowDailyBonusAsync(token); }, Priority::DailyBonus);
class LobbyInitializedActionsQueue : public ActionsQueue, public IInitializable, public IDisposable
{
public:
    enum Priority : int
    {
        None = 0,
        AuthPopup = 1,
        Tournaments = 2,
        RoomsIntro = 3,
        DailyBonus = 4,
        PurchaseResult = 5,
        PaymentPage = 6,
        PersonalOffer = 7,
        AlbumCollectionsAlbumCompletedReward = 8,
        AlbumCollectionsSetCompletedReward = 9,
        AlbumCollectionsLevelReward = 10,
        LevelsMilestoneReward = 11,
        TasksProgressionCheckpointReached = 12,
        CollectionEventProgress = 13,
        RaceEventIntro = 14,
        RaceEventMain = 15,
        CollectionEventIntroPopup = 16,
        PiggyBankBreakingResult = 17,
        PiggyBankBreakReminder = 18,
        RateUsPopup = 19,
        TaskPopup = 20,
        LevelIntroPopup = 21,
        Tutorial = 22
    };

    LobbyInitializedActionsQueue(ISceneLoader& sceneLoader, UIFrame& frame)
        : ActionsQueue(frame)
        , _sceneLoader(sceneLoader)
    {
    }

    void Initialize() override;
    void Dispose() override { Stop(); }

    // All was shown that wanted to be, and the lobby is still there.
    bool HasInitializeQueueExecuted() const { return _lifetime && !IsExecuting() && Count() == 0; }
    Task<> WaitUntilExecuted(CancellationToken token) const;

private:
    void Start();
    void Stop();

    ISceneLoader& _sceneLoader;
    std::optional<CancellationSource> _lifetime;
};
}
