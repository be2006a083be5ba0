#pragma once

#include "engine/container/lifecycle.h"
#include "engine/screens/ui_frame.h"
#include "engine/tasks/task.h"
#include "foundation/scenes/scene_loader.h"
#include "foundation/values/priority_queue.h"

#include <functional>
#include <optional>

namespace velmora
{
// Everything that wants to be shown in the lobby stands in this line, so that the player sees one thing after the
// other. Features join it while the lobby's services initialise, and later whenever they like:
//
//     queue.Enqueue([this](CancellationToken token) { return ShowDailyBonusAsync(token); }, Priority::DailyBonus);
//
// A step that fails costs only itself. So does one that never ends: when no window has been there for a while, the
// next one's turn comes.
class LobbyInitializedActionsQueue : public IInitializable, public IDisposable
{
public:
    using Step = std::function<Task<>(CancellationToken token)>;

    // The lower goes first.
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
        : _sceneLoader(sceneLoader)
        , _frame(frame)
    {
    }

    void Initialize() override;
    void Dispose() override { Stop(); }

    // Begins at once when nothing else is waiting. Nothing runs any more once another scene is being loaded.
    void Enqueue(Step step, Priority priority);
    bool HasInitializeQueueExecuted() const { return _hasExecuted; }
    Task<> WaitUntilExecuted(CancellationToken token) const;

private:
    static constexpr double IdleSecondsToGiveUp = 15;

    Task<> DrainAsync();
    Task<> RunAsync(Step step, CancellationToken token);
    void Stop();

    ISceneLoader& _sceneLoader;
    Ref<UIFrame> _frame;
    PriorityQueue<Step> _steps;
    std::optional<CancellationSource> _lifetime;
    bool _hasExecuted = false;
};
}
