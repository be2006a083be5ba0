/*
 * Plans a local notification for the time when all lives are back, and reports how the one from an
 * earlier run fared. The id in the preferences links one run to the next. Initialize starts that
 * report and subscribes Reschedule, which replaces the planned notification at each change of the
 * lives or of the refill clock.
 */
#include "economy/lives/lives_notification_controller.h"

#include "analytics/server_log_fields.h"
#include "engine/base/enum_names.h"
#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
constexpr auto NotificationIdKey = "LivesRefilled.NotificationId";
const NotificationChannel LivesChannel{"Velmora.Lives", "Lives", "Get notified when your lives are full"};
const NotificationText FullLivesText{"You have FULL LIVES! ❤️❤️❤️❤️❤️",
                                     "Treat yourself to the sweet moments of life at Velmora!"};
const NotificationCustomData FullLivesData{"Lives", 1, NotificationMessageId::Lives};
// Added to the time of the last life, so the message comes half a minute after it is due.
const TimeSpan AfterTheLastLife = TimeSpan::FromSeconds(30);
}

void LivesNotificationController::Initialize()
{
    // Reschedule and ReportAsync use the pointer without a check, which works because they are
    // reached from below this line.
    if (!_notifications)
        return;
    _notifications->RegisterNotificationChannel(LivesChannel);
    _refill.LifeSpendLastTimeChanged.Add(this, &LivesNotificationController::Reschedule);
    // Each life more that is missing takes its time.
    _lives.UserLivesChanged.Add(this, &LivesNotificationController::Reschedule);
    // The id is passed by value, as Reschedule may store another one while the report waits.
    if (auto id = _preferences.TryGetInt(NotificationIdKey))
        Forget(ReportAsync(*id));
}

void LivesNotificationController::Reschedule()
{
    // The old one is cancelled first, because its id is lost once the new one is stored.
    if (auto id = _preferences.TryGetInt(NotificationIdKey))
        _notifications->CancelScheduledNotification(*id);
    std::optional<int> next;
    // When lives fall from the maximum, the clock may not be set yet. Nothing is planned then, and
    // the clock's own event calls this again.
    if (!_lives.IsMaxLives() && _refill.LifeSpendLastTime())
        next = _notifications->ScheduleNotification(FullLivesText, _refill.LivesWillRestoreAt() + AfterTheLastLife,
                                                    LivesChannel.ID, FullLivesData);
    _preferences.SetInt(NotificationIdKey, next);
}

Task<> LivesNotificationController::ReportAsync(int notificationId)
{
    // Asked before the wait, since a reschedule in the meantime may cancel this very notification.
    auto status = _notifications->GetNotificationStatus(notificationId);
    co_await NextFrame();
    if (status != MobileNotificationStatus::Unavailable)
        _sendAnalyticsController.TrackEvent(AnalyticsEvent::UserMessage,
                                            AnalyticsEventParametersBuilder()
                                                .AddOrSetParameter(ServerLogFields::Channel, "local")
                                                .AddOrSetParameter(ServerLogFields::SubChannel, "product")
                                                .AddOrSetParameter(ServerLogFields::Trigger, "lives_refilled")
                                                .AddOrSetParameter(ServerLogFields::MessageId, "1")
                                                .AddOrSetParameter(ServerLogFields::MessageName, "lives_refilled")
                                                .AddOrSetParameter(ServerLogFields::MessageStatus, EnumName(status)));
}
}
