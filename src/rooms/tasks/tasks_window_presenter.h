#pragma once

#include "rooms/model/room_model.h"
#include "rooms/tasks/i_tasks_progression_checkpoint_reached_popup_presenter.h"
#include "rooms/tasks/tasks_window.h"
#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
struct TasksWindowProps : WindowProperties
{
    TaskConfigs TaskItems;
    bool FirstCompleted = false; // the first was just bought, and is ticked off before the player's eyes
};

// Shows the room's tasks, and leads from the click on one to its being done: whoever has to do with that may hold it,
// to take the price, or veto it.
class TasksWindowPresenter : public BaseWindowPresenter<TasksWindow, TasksWindowProps>
{
public:
    using TaskIsHit = std::function<void()>; // lets the task blink

    TasksWindowPresenter(UIFrame& frame, RoomModel& rooms, ITasksProgressionCheckpointReachedPopupPresenter& gift,
                         CancellationToken lifetimeToken)
        : BaseWindowPresenter(frame, ScreenIds::TasksWindow)
        , _rooms(rooms)
        , _gift(gift)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    // With the place of its price in the world.
    Event<const TaskConfigPtr&, IDeferredInvocation&, Vec2, const TaskIsHit&> TaskActivating;
    Event<> TaskActivationCanceled;
    // The window has gone, and the room is to be seen.
    Event<const TaskConfigPtr&> TaskActivated;

    Task<> OpenTasksWindow(TaskConfigs tasks, bool firstCompleted, CancellationToken token);

protected:
    void InitView() override;
    void OnWindowOpened() override;

private:
    Task<> MakeProgressAsync();
    void OnTaskClicked(TaskWindowItemView& item);
    Task<> ActivateTaskAsync(Ref<TaskWindowItemView> item);
    Task<bool> IsApprovedAsync(TaskConfigPtr task, Ref<TaskWindowItemView> item);

    RoomModel& _rooms;
    ITasksProgressionCheckpointReachedPopupPresenter& _gift;
    CancellationToken _lifetimeToken;
    bool _canCompleteTask = false;
};
}
