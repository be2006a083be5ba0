/*
 * Works out when to remind and hands each series only what is still to come. The plans in the
 * header pair every moment with the event's text, and Schedule then sorts out what can't be used.
 */
#include "live_events/reminders/event_reminders.h"

#include "foundation/time/date_time_provider.h"

#include <algorithm>

namespace velmora
{
EventReminders::EventReminders(const std::string& feature, NotificationChannel channel,
                               NotificationCustomData customData, EventReminderTimes times,
                               INotificationsController& notifications, IPlayerPrefsRepository& preferences)
    : _channel(std::move(channel))
    , _customData(std::move(customData))
    , _times(times)
    , _notifications(notifications)
    , _starts(feature + ".EventStartNotificationIds", notifications, preferences)
    , _daily(feature + ".EventStatusScheduledNotificationIds", notifications, preferences)
    , _almostOver(feature + ".EventAlmostOverScheduledNotificationIds", notifications, preferences)
{
}

// Both ends are left out. With the default margins and reminders at 12:00, an event from Monday
// 10:00 to Wednesday 20:00 allows moments between Monday 15:00 and Wednesday 14:00: Monday noon is
// dropped, Tuesday and Wednesday noon stay.
std::vector<DateTime> EventReminders::DailyMoments(const EventConfig& event) const
{
    std::vector<DateTime> moments;
    DateTime first = event.StartDate + _times.LeastAfterStart;
    DateTime last = event.EndDate() - _times.LeastBeforeEnd;
    for (auto day = event.StartDate.Date() + _times.DailyAtTime; day < last; day += TimeSpan::FromDays(1))
        if (day > first)
            moments.push_back(day);
    return moments;
}

void EventReminders::Schedule(ReminderSeries& series, std::vector<Reminder> reminders)
{
    auto now = DateTimeProvider::Instance->Now();
    std::erase_if(reminders, [now](auto& one) { return one.Moment <= now || !one.Text.IsEnabled(); });
    // Cut after the sweep, so that past moments take no place. The first ones in the list stay,
    // whatever their time.
    reminders.resize(std::min(reminders.size(), MostOfAKind));
    series.Schedule(reminders, _channel.ID, _customData);
}
}
