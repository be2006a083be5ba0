/*
 * Schedules a group of reminders and keeps their ids as comma-separated text under one preference
 * key, so that Cancel can find them in a later run.
 */
#include "account/notifications/reminder_series.h"

#include "engine/text/numbers.h"
#include "engine/text/text.h"
#include "foundation/time/date_time_provider.h"

namespace velmora
{
std::vector<int> ReminderSeries::Ids() const
{
    std::vector<int> ids;
    auto text = _preferences.GetString(_key, "");
    // Pieces that aren't numbers are skipped: "3,17" gives 3 and 17, an empty text gives none.
    for (auto piece : Split(text, ','))
        if (auto id = ParseNumber<int>(piece))
            ids.push_back(*id);
    return ids;
}

void ReminderSeries::Cancel()
{
    for (int id : Ids())
        _notifications.CancelScheduledNotification(id);
    _preferences.DeleteKey(_key);
}

void ReminderSeries::Schedule(const NotificationText& text, DateTime first, int days, const std::string& channelId,
                              const NotificationCustomData& customData)
{
    auto now = DateTimeProvider::Instance->Now();
    // Whole days keep the time of day: from Monday 9:00, asked on Wednesday at 10:00, it becomes
    // Thursday 9:00. A time equal to now moves on too.
    while (first <= now)
        first += TimeSpan::FromDays(1);
    std::vector<Reminder> reminders;
    for (int day = 0; day < days; day++)
        reminders.push_back({first + TimeSpan::FromDays(day), text});
    Schedule(reminders, channelId, customData);
}

void ReminderSeries::Schedule(const std::vector<Reminder>& reminders, const std::string& channelId,
                              const NotificationCustomData& customData)
{
    // Has to come first: once the new ids are stored, the old reminders couldn't be found any
    // more.
    Cancel();
    std::string ids;
    for (auto& reminder : reminders)
        if (auto id = _notifications.ScheduleNotification(reminder.Text, reminder.Moment, channelId, customData))
            ids += (ids.empty() ? "" : ",") + std::to_string(*id);
    if (!ids.empty())
        _preferences.SetString(_key, ids);
}
}
