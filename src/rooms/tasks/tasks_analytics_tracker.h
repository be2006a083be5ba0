#pragma once

#include "analytics/send_analytics_controller.h"
#include "engine/container/lifecycle.h"
#include "rooms/tasks/tasks_window_presenter.h"

namespace velmora
{
// Reports each task that gets done, as "r003_t001_paint_walls".
class TasksAnalyticsTracker : public IInitializable
{
public:
    TasksAnalyticsTracker(ISendAnalyticsController& analytics, TasksWindowPresenter& tasksWindow, RoomModel& rooms)
        : _analytics(analytics)
        , _tasksWindow(tasksWindow)
        , _rooms(rooms)
    {
    }

    void Initialize() override { _tasksWindow.TaskActivated.Add(this, &TasksAnalyticsTracker::OnTaskActivated); }

private:
    void OnTaskActivated(const TaskConfigPtr& task);

    ISendAnalyticsController& _analytics;
    TasksWindowPresenter& _tasksWindow;
    RoomModel& _rooms;
};
}
