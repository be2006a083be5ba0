#include "ui/lobby/lobby_initialized_actions_queue.h"

#include "engine/tasks/waits.h"

namespace velmora
{
// None are those that can't: what was paid for, what the last level brought, and the gift of the day.
int LobbyInitializedActionsQueue::WindowsThatCanWait(int priority)
{
    switch (priority)
    {
    case PersonalOffer:
    case AlbumCollectionsLevelReward:
    case LevelsMilestoneReward:
    case CollectionEventIntroPopup:
    case PiggyBankBreakReminder:
    case RateUsPopup:
    case TaskPopup:
        return 1;
    case RaceEventIntro:
    case RaceEventMain:
        return 2; // one leads to the next
    default:
        return 0;
    }
}

void LobbyInitializedActionsQueue::Enqueue(Step step, int priority)
{
    int windows = WindowsThatCanWait(priority);
    if (_isArriving && windows > 0)
        step = [this, step = std::move(step), windows](CancellationToken token)
        { return WindowsShown() + windows > MostWindowsOnArrival ? DoneTask() : step(std::move(token)); };
    ActionsQueue::Enqueue(std::move(step), priority);
}

void LobbyInitializedActionsQueue::Initialize()
{
    _lifetime.emplace();
    _sceneLoader.Executing.Add(this, &LobbyInitializedActionsQueue::Stop);
    ElementAdded.Add(this, &LobbyInitializedActionsQueue::Start);
    Forget(ReceivePlayerAsync(_lifetime->Token()));
}

Task<> LobbyInitializedActionsQueue::ReceivePlayerAsync(CancellationToken token)
{
    co_await ExecuteQueueAsync(std::move(token));
    _isArriving = false;
}

void LobbyInitializedActionsQueue::Start()
{
    if (_lifetime)
        Forget(ExecuteQueueAsync(_lifetime->Token()));
}

void LobbyInitializedActionsQueue::Stop()
{
    if (auto lifetime = std::exchange(_lifetime, {}))
        lifetime->Cancel();
}

Task<> LobbyInitializedActionsQueue::WaitUntilExecuted(CancellationToken token) const
{
    co_await WaitUntil([this] { return HasInitializeQueueExecuted(); }, std::move(token));
}
}
