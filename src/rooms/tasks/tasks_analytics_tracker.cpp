#include "rooms/tasks/tasks_analytics_tracker.h"

#include "engine/text/text.h"

#include <algorithm>
#include <fmt/format.h>

namespace velmora
{
void TasksAnalyticsTracker::OnTaskCompleted(const TaskConfigPtr& task)
{
    std::string name = ToLower(task->TaskName);
    std::ranges::replace(name, ' ', '_');
    _analytics.TrackEvent(AnalyticsEvent::TaskComplete, AnalyticsEventParametersBuilder().SetTaskName(fmt::format(
                                                            "r{:03}_t{:03}_{}", _rooms.ActiveRoomConfig().RoomIndex + 1,
                                                            task->TaskIndex + 1, Trim(name))));
}
}
