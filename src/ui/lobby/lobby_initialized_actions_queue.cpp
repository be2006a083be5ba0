/*
 * Ties the line to the lobby's life: it runs from Initialize and on each new element, until a
 * scene load or Dispose stops it.
 */
#include "ui/lobby/lobby_initialized_actions_queue.h"

#include "engine/tasks/waits.h"

namespace velmora
{
void LobbyInitializedActionsQueue::Initialize()
{
    _lifetime.emplace();
    _sceneLoader.Executing.Add(this, &LobbyInitializedActionsQueue::Stop);
    ElementAdded.Add(this, &LobbyInitializedActionsQueue::Start);
    Start();
}

void LobbyInitializedActionsQueue::Start()
{
    if (_lifetime)
        Forget(ExecuteQueueAsync(_lifetime->Token()));
}

void LobbyInitializedActionsQueue::Stop()
{
    // Emptied before cancelling, so whatever the cancellation wakes already finds the line
    // stopped.
    if (auto lifetime = std::exchange(_lifetime, {}))
        lifetime->Cancel();
}

Task<> LobbyInitializedActionsQueue::WaitUntilExecuted(CancellationToken token) const
{
    // After Stop the condition stays false, so the token has to end the wait.
    co_await WaitUntil([this] { return HasInitializeQueueExecuted(); }, std::move(token));
}
}
