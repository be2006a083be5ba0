#pragma once

#include "account/notifications/reminder_series.h"
#include "config/live_events/event_configs.h"

#include <functional>

namespace velmora
{
// When players are reminded of an event that goes on.
struct EventReminderTimes
{
    TimeSpan DailyAtTime;
    TimeSpan LeastAfterStart = TimeSpan::FromHours(5);
    TimeSpan LeastBeforeEnd = TimeSpan::FromHours(6);
    TimeSpan AlmostOverBeforeEnd = TimeSpan::FromHours(4);
};

// Reminds the player of a live event: when it begins, once a day while it goes on, and shortly before it is over. Each
// plan takes the place of the one before; whose turn is first comes first in the list.
//
//     _reminders.PlanStarts(next, [](const RaceEventConfig&) { return StartText; });
class EventReminders
{
public:
    // The feature's name begins its keys: "RaceEvent".
    EventReminders(const std::string& feature, NotificationChannel channel, NotificationCustomData customData,
                   EventReminderTimes times, INotificationsController& notifications,
                   IPlayerPrefsRepository& preferences);

    void RegisterChannel() { _notifications.RegisterNotificationChannel(_channel); }

    // The text for an event may be empty: it gets no reminder.
    template <std::derived_from<EventConfig> T>
    void PlanStarts(const std::vector<T>& events, const std::function<NotificationText(const T&)>& textOf)
    {
        Plan(_starts, events, textOf, [](const EventConfig& event) { return std::vector{event.StartDate}; });
    }
    template <std::derived_from<EventConfig> T>
    void PlanDaily(const std::vector<T>& events, const std::function<NotificationText(const T&)>& textOf)
    {
        Plan(_daily, events, textOf, [this](const EventConfig& event) { return DailyMoments(event); });
    }
    template <std::derived_from<EventConfig> T>
    void PlanAlmostOver(const std::vector<T>& events, const std::function<NotificationText(const T&)>& textOf)
    {
        Plan(_almostOver, events, textOf,
             [this](const EventConfig& event) { return std::vector{event.EndDate() - _times.AlmostOverBeforeEnd}; });
    }

private:
    static constexpr std::size_t MostOfAKind = 5;

    std::vector<DateTime> DailyMoments(const EventConfig& event) const;
    void Schedule(ReminderSeries& series, std::vector<Reminder> reminders);

    template <class T>
    void Plan(ReminderSeries& series, const std::vector<T>& events,
              const std::function<NotificationText(const T&)>& textOf, const auto& momentsOf)
    {
        std::vector<Reminder> reminders;
        for (auto& event : events)
            for (DateTime moment : momentsOf(event))
                reminders.push_back({moment, textOf(event)});
        Schedule(series, std::move(reminders));
    }

    NotificationChannel _channel;
    NotificationCustomData _customData;
    EventReminderTimes _times;
    INotificationsController& _notifications;
    ReminderSeries _starts;
    ReminderSeries _daily;
    ReminderSeries _almostOver;
};
}
