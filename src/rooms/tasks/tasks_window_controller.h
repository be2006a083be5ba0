#pragma once

#include "engine/container/lifecycle.h"
#include "rooms/tasks/i_tasks_window_controller.h"
#include "rooms/tasks/tasks_window_presenter.h"
#include "rooms/view/room_presenter.h"

namespace velmora
{
// Decides what the tasks window shows, and keeps the book on what was bought. The pending task is the receipt: it is
// saved in the same moment as its price is taken. If the game ends before the task is done, it is done when the player
// is back.
class TasksWindowController : public ITasksWindowController, public IInitializable
{
public:
    TasksWindowController(RoomModel& rooms, TasksWindowPresenter& window, RoomPresenter& room,
                          ITasksProgressionCheckpointReachedPopupPresenter& gift, CancellationToken lifetimeToken)
        : _rooms(rooms)
        , _window(window)
        , _room(room)
        , _gift(gift)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    void Initialize() override;
    // Of a finished room it shows the gift, if that is still there. Ends when the window begins to show.
    Task<> OpenTasksWindowAsync(CancellationToken token) override;

private:
    TaskConfigPtr CompletePaidTask();
    void Complete(const TaskConfigPtr& task);
    void OnTaskActivating(const TaskConfigPtr& task) { _rooms.SetPendingCompletionTaskConfig(task); }
    void OnTaskActivationCanceled() { _rooms.SetPendingCompletionTaskConfig(nullptr); }
    void OnTaskActivated(const TaskConfigPtr& task);

    RoomModel& _rooms;
    TasksWindowPresenter& _window;
    RoomPresenter& _room;
    ITasksProgressionCheckpointReachedPopupPresenter& _gift;
    CancellationToken _lifetimeToken;
};
}
