#pragma once

#include "account/notifications/i_notifications_controller.h"
#include "foundation/preferences/player_prefs_repository.h"

#include <vector>

namespace velmora
{
// What the player reads, and when.
struct Reminder
{
    DateTime Moment;
    NotificationText Text;
};

// Reminders that belong together, as the same one on several days in a row. Their ids are kept, so that a later run can
// take them back.
class ReminderSeries
{
public:
    ReminderSeries(std::string key, INotificationsController& notifications, IPlayerPrefsRepository& preferences)
        : _key(std::move(key))
        , _notifications(notifications)
        , _preferences(preferences)
    {
    }

    // In place of the one before. Begins with the first of these daily times that is still to come.
    void Schedule(const NotificationText& text, DateTime first, int days, const std::string& channelId,
                  const NotificationCustomData& customData);
    void Schedule(const std::vector<Reminder>& reminders, const std::string& channelId,
                  const NotificationCustomData& customData);
    void Cancel();
    std::vector<int> Ids() const;

private:
    std::string _key;
    INotificationsController& _notifications;
    IPlayerPrefsRepository& _preferences;
};
}
