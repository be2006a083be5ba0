/*
 * Passes reminders on to the desktop's notification center while the notifications feature is on,
 * and clears them when it goes off. Initialize listens for feature changes and for arriving
 * reminders; the other calls ask for the feature's state each time. Custom data travels with a
 * reminder as Json text and is parsed again when the player has opened one.
 */
#include "account/notifications/notifications_controller.h"

#include "services/notification_center.h"

namespace velmora
{
// The names have to match those in ToJson, since a reminder's data is written by one and read by
// the other. Type may be missing.
void FromJson(const Json& json, NotificationCustomData& data)
{
    data = {json.Get<std::optional<std::string>>("Type"), json.Get<int>("TypeID"), json.Get<int>("MessageID")};
}

Json ToJson(const NotificationCustomData& data)
{
    return Json::Object({{"Type", data.Type}, {"TypeID", data.TypeID}, {"MessageID", data.MessageID}});
}

void DesktopNotificationsController::Initialize()
{
    _features.FeatureStateChanged.Add(this, &DesktopNotificationsController::OnFeatureStateChanged);
    _center.Arrived.Add(this, &DesktopNotificationsController::OnArrived);
    // The event tells only changes, so a feature that is off from the start has to be dealt with
    // here.
    if (!IsEnabled())
        _center.CancelAll();
}

// Switching the feature on again doesn't bring back what was cancelled; it has to be scheduled
// anew.
void DesktopNotificationsController::OnFeatureStateChanged(FeatureType feature, bool isEnabled)
{
    if (feature == FeatureType::Notifications && !isEnabled)
        _center.CancelAll();
}

// Who plays needs no reminder; who turned to another window does.
void DesktopNotificationsController::OnArrived(int id)
{
    // Both are needed: a game that has the focus but is paused leaves the reminder standing.
    if (_application.HasFocus() && !_application.IsPaused())
        _center.Cancel(id);
}

void DesktopNotificationsController::RegisterNotificationChannel(const std::string& id, const std::string& name,
                                                                 const std::string& description)
{
    if (IsEnabled())
        _center.AddChannel({id, name, description});
}

std::optional<int> DesktopNotificationsController::ScheduleNotification(
    const std::string& text, DateTime fireTime, const std::string& channelId,
    const std::optional<NotificationCustomData>& customData, const std::string& title, const std::string& smallIcon,
    bool autoCancelOnInteraction)
{
    // No id tells the caller that there is nothing to cancel later.
    if (!IsEnabled())
        return {};
    // Without custom data the text is empty, which GetLastNotificationCustomData reads as none.
    return _center.Schedule({.channel = channelId,
                             .title = title,
                             .text = text,
                             .icon = smallIcon,
                             .time = fireTime,
                             .goesWhenOpened = autoCancelOnInteraction,
                             .data = customData ? Json(*customData).Write() : ""});
}

void DesktopNotificationsController::CancelScheduledNotification(int notificationId)
{
    if (IsEnabled())
        _center.Cancel(notificationId);
}

MobileNotificationStatus DesktopNotificationsController::GetNotificationStatus(int notificationId) const
{
    if (!IsEnabled())
        return MobileNotificationStatus::Unavailable;
    // Translates case by case, so the numbers of the two enums needn't agree. Unknown, and
    // whatever isn't listed, ends at the last return.
    switch (_center.StatusOf(notificationId))
    {
    case services::NotificationStatus::Scheduled:
        return MobileNotificationStatus::Scheduled;
    case services::NotificationStatus::Delivered:
        return MobileNotificationStatus::Delivered;
    case services::NotificationStatus::Unavailable:
        return MobileNotificationStatus::Unavailable;
    case services::NotificationStatus::Unknown:
        break;
    }
    return MobileNotificationStatus::Unknown;
}

std::optional<NotificationCustomData> DesktopNotificationsController::GetLastNotificationCustomData() const
{
    auto& opened = _center.LastOpened();
    // The check of opened comes before its data is touched, as there may be no opened reminder.
    if (!IsEnabled() || !opened || opened->data.empty())
        return {};
    return Json::Parse(opened->data, "the reminder's data").As<NotificationCustomData>();
}
}
