/*
 * Defines what a reminder consists of and the interface through which features schedule, cancel
 * and query reminders. The virtual methods take single values; two plain overloads take the
 * structs, unpack them and call the virtual ones. An id from scheduling is what cancelling and
 * status queries expect later.
 */
#pragma once

#include "engine/data/json.h"
#include "engine/time/date_time.h"
#include "game.h"

#include <cstdint>
#include <optional>
#include <string>

namespace velmora
{
// A kind of reminders, which players can switch off by itself.
struct NotificationChannel
{
    std::string ID;
    std::string Name;
    std::string Description;
};

struct NotificationText
{
    std::string Title;
    std::string Text;
    // Both parts are needed: a title without a text isn't enough. The scheduling methods here
    // don't ask this, so it is up to the caller.
    bool IsEnabled() const { return !Title.empty() && !Text.empty(); }
};

// What a reminder carries, so that the game knows which one the player came by.
struct NotificationCustomData
{
    std::optional<std::string> Type;
    int TypeID = 0;
    int MessageID = 0;
    // Compares all three members; a missing Type differs from an empty one.
    bool operator==(const NotificationCustomData&) const = default;
};
void FromJson(const Json& json, NotificationCustomData& data);
Json ToJson(const NotificationCustomData& data);

enum class MobileNotificationStatus : std::int32_t
{
    Unavailable = 0,
    Unknown = 1,
    Scheduled = 2,
    Delivered = 3
};

// Plain int constants, so they fit int members such as MessageID without a cast. A new one needs a
// number of its own.
struct NotificationMessageId
{
    static constexpr int Lives = 1;
    static constexpr int DailyBonus = 2;
    static constexpr int RaceEvent = 3;
    static constexpr int CollectionEvent = 4;
    static constexpr int LevelsMilestone = 5;
};

// Reminds the player of the game while it isn't played.
class INotificationsController
{
public:
    virtual ~INotificationsController() = default;

    // The reminder's id; nothing when there will be none.
    virtual std::optional<int> ScheduleNotification(const std::string& text, DateTime fireTime,
                                                    const std::string& channelId,
                                                    const std::optional<NotificationCustomData>& customData,
                                                    const std::string& title, const std::string& smallIcon,
                                                    bool autoCancelOnInteraction) = 0;
    virtual void CancelScheduledNotification(int notificationId) = 0;
    virtual MobileNotificationStatus GetNotificationStatus(int notificationId) const = 0;
    virtual void RegisterNotificationChannel(const std::string& id, const std::string& name,
                                             const std::string& description) = 0;
    // Of the reminder that the player came by.
    virtual std::optional<NotificationCustomData> GetLastNotificationCustomData() const = 0;

    // An implementation that overrides the virtual method of this name hides this overload, as C++
    // does with names in derived classes. Call it through INotificationsController; the same goes
    // for ScheduleNotification below.
    void RegisterNotificationChannel(const NotificationChannel& channel)
    {
        RegisterNotificationChannel(channel.ID, channel.Name, channel.Description);
    }
    std::optional<int> ScheduleNotification(const NotificationText& text, DateTime fireTime,
                                            const std::string& channelId, const NotificationCustomData& customData,
                                            const std::string& smallIcon = "small_icon_0",
                                            bool autoCancelOnInteraction = true)
    {
        // The text goes first and the title fifth. Both are strings, so the compiler wouldn't
        // notice if they were swapped.
        return ScheduleNotification(text.Text, fireTime, channelId, customData, text.Title, smallIcon,
                                    autoCancelOnInteraction);
    }
};
}
