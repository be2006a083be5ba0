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
//
// Players come home to play on, so two windows are enough. What can wait is left out then, and joins the line again at
// a later visit, as long as there is something to show. Once the line has been empty, whatever comes is the player's
// doing.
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

    void Enqueue(Step step, int priority) override;
    void Initialize() override;
    void Dispose() override { Stop(); }

    // In this visit the player has seen enough windows that they didn't ask for.
    bool HasHeldUpPlayer() const { return WindowsShown() >= MostWindowsOnArrival; }
    // All was shown that wanted to be, and the lobby is still there.
    bool HasInitializeQueueExecuted() const { return _lifetime && !IsExecuting() && Count() == 0; }
    Task<> WaitUntilExecuted(CancellationToken token) const;

private:
    static constexpr int MostWindowsOnArrival = 2;

    static int WindowsThatCanWait(int priority);
    Task<> ReceivePlayerAsync(CancellationToken token);
    void Start();
    void Stop();

    ISceneLoader& _sceneLoader;
    std::optional<CancellationSource> _lifetime;
    bool _isArriving = true;
};
}
