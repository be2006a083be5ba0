#include "rooms/tasks/tasks_window_controller.h"

namespace velmora
{
void TasksWindowController::Initialize()
{
    // The gift of a room that this finishes comes by itself; nothing is left to tick off then.
    if (CompletePaidTask() && _rooms.IsRoomFinished())
        _rooms.SetPendingCompletionTaskConfig(nullptr);
    _window.TaskActivating.Add(this, [this](const TaskConfigPtr& task, auto&&...) { OnTaskActivating(task); });
    _window.TaskActivationCanceled.Add(this, &TasksWindowController::OnTaskActivationCanceled);
    _window.TaskActivated.Add(this, &TasksWindowController::OnTaskActivated);
}

// The one that waits to be ticked off, if any.
TaskConfigPtr TasksWindowController::CompletePaidTask()
{
    auto task = _rooms.PendingCompletionTaskConfig();
    if (task)
        Complete(task);
    return task;
}

void TasksWindowController::Complete(const TaskConfigPtr& task)
{
    if (_rooms.IsTaskCompleted(*task))
        return;
    _rooms.SetTaskCompleted(task);
    Tell("A task is done", _rooms.TaskCompleted, task);
}

Task<> TasksWindowController::OpenTasksWindowAsync(CancellationToken token)
{
    if (_window.IsWindowOpenOrOpening())
        co_return;
    auto bought = CompletePaidTask();
    if (!bought && _rooms.IsRoomFinished() && !_rooms.RoomRewardsCollected())
    {
        _gift.ShowPopup(_rooms.ActiveRoomConfig().RoomIndex);
        co_return;
    }
    TaskConfigs tasks;
    if (bought)
        tasks.push_back(bought);
    std::ranges::copy(_rooms.ActiveTasks(), std::back_inserter(tasks));
    _rooms.SetPendingCompletionTaskConfig(nullptr);
    co_await _window.OpenTasksWindow(std::move(tasks), bought != nullptr, std::move(token));
}

void TasksWindowController::OnTaskActivated(const TaskConfigPtr& task)
{
    Complete(task);
    Forget(_room.ActivateAsync(task, _lifetimeToken));
}
}
