#include "rooms/tasks/task_notification_controller.h"

#include <algorithm>

namespace velmora
{
namespace
{
constexpr auto EnoughStarsKey = "TaskNotificationModel.EnoughStartToConductTask";
}

bool TaskNotificationModel::EnoughStartToConductTask() const
{
    return _storage.Get<std::int32_t>(EnoughStarsKey, 0) == 1;
}

void TaskNotificationModel::SetEnoughStartToConductTask(bool isEnough)
{
    if (EnoughStartToConductTask() == isEnough)
        return;
    _storage.Set(EnoughStarsKey, std::int32_t{isEnough});
    NotificationUpdated();
}

void TaskNotificationController::Initialize()
{
    _rooms.TasksProgressUpdated.Add(this, &TaskNotificationController::OnTasksProgressUpdated);
    _user.UserStarsChanged.Add(this, &TaskNotificationController::CheckIfCanConduct);
    _model.NotificationUpdated.Add(this, &TaskNotificationController::ShowNotification);
    _bottomPanel.Opened.Add(this, &TaskNotificationController::ShowNotification);
    CheckIfCanConduct();
}

void TaskNotificationController::CheckIfCanConduct()
{
    _model.SetEnoughStartToConductTask(
        std::ranges::any_of(_rooms.ActiveTasks(), [this](auto& task) { return task->StarPrice <= _user.UserStars(); }));
}

void TaskNotificationController::OnTasksProgressUpdated()
{
    CheckIfCanConduct();
    ShowNotification();
}

void TaskNotificationController::ShowNotification()
{
    if (!_bottomPanel.IsOpen())
        return;
    _bottomPanel.View()->SetNotification(_model.EnoughStartToConductTask());
    _bottomPanel.View()->SetTasksCount(static_cast<int>(_rooms.ActiveTasks().size()));
}
}
