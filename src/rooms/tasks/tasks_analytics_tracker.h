#pragma once

#include "analytics/send_analytics_controller.h"
#include "engine/container/lifecycle.h"
#include "rooms/model/room_model.h"

namespace velmora
{
// Reports each task that gets done, as "r003_t001_paint_walls": also one that was paid for just before the game ended,
// and is done at the next start.
class TasksAnalyticsTracker : public IInitializable
{
public:
    TasksAnalyticsTracker(ISendAnalyticsController& analytics, RoomModel& rooms)
        : _analytics(analytics)
        , _rooms(rooms)
    {
    }

    void Initialize() override { _rooms.TaskCompleted.Add(this, &TasksAnalyticsTracker::OnTaskCompleted); }

private:
    void OnTaskCompleted(const TaskConfigPtr& task);

    ISendAnalyticsController& _analytics;
    RoomModel& _rooms;
};
}
