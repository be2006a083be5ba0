/*
 * Keeps scheduled reminders in memory in place of a real notification service, so that tests can
 * read what is planned and when. Scheduling adds an entry, cancelling erases it, and Texts() lists
 * what is left.
 */
#pragma once

#include "account/notifications/i_notifications_controller.h"

#include <map>

namespace velmora
{
// The reminders that wait for a player who is away.
struct PlannedReminders : INotificationsController
{
    struct Reminder
    {
        DateTime time;
        std::string title;
    };
    std::map<int, Reminder> planned;
    // Keeps counting after a cancellation, so no id is given out twice. The first id is 1.
    int lastId = 0;

    // As "Come back! 02T15:00".
    std::vector<std::string> Texts() const
    {
        // Follows the ids, hence the order of scheduling, not of time. From "2026-01-02T15:00:00"
        // the eight characters at position 8 are "02T15:00".
        std::vector<std::string> texts;
        for (auto& [id, reminder] : planned)
            texts.push_back(reminder.title + " " + reminder.time.ToIso().substr(8, 8));
        return texts;
    }

    std::optional<int> ScheduleNotification(const std::string&, DateTime fireTime, const std::string&,
                                            const std::optional<NotificationCustomData>&, const std::string& title,
                                            const std::string&, bool) override
    {
        planned[++lastId] = {fireTime, title};
        return lastId;
    }
    void CancelScheduledNotification(int id) override { planned.erase(id); }
    MobileNotificationStatus GetNotificationStatus(int) const override { return MobileNotificationStatus::Unknown; }
    void RegisterNotificationChannel(const std::string&, const std::string&, const std::string&) override {}
    std::optional<NotificationCustomData> GetLastNotificationCustomData() const override { return {}; }
};
}
