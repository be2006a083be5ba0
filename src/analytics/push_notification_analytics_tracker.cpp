#include "analytics/push_notification_analytics_tracker.h"

#include "services/push_messages.h"

namespace velmora
{
void PushNotificationAnalyticsTracker::Initialize()
{
    _messages.exportsDelivery = true;
    _messages.TokenReceived.Add(this, &PushNotificationAnalyticsTracker::OnTokenReceived);
    _messages.MessageReceived.Add(this, &PushNotificationAnalyticsTracker::OnMessageReceived);
    _messages.Start();
}

// Whoever has the token can write to the player: it is no matter for a log.
void PushNotificationAnalyticsTracker::OnTokenReceived(const std::string& token)
{
    _preferences.SetString(FirebaseMessagingTokenPlayerPrefsKey, token);
    _logger.Debug("TokenReceived");
}

void PushNotificationAnalyticsTracker::OnMessageReceived(const services::PushMessage& message)
{
    _logger.Info("Push received {}", message.id);
    AnalyticsEventParametersBuilder parameters;
    parameters.SetChannel(NotificationsConsts::PushChannel)
        .SetSubChannel(NotificationsConsts::ProductSubChannel)
        .SetMessageID(message.id)
        .SetMessageName(message.title.value_or(message.type))
        .SetMessageStatus(message.isOpened ? NotificationsConsts::OpenedStatus : NotificationsConsts::InAppStatus);
    for (auto& [key, value] : message.data)
    {
        _logger.Info(" - {}: {}", key, value);
        if (key == NotificationsConsts::Trigger)
            parameters.SetTrigger(value);
    }
    _sendAnalyticsController.TrackEvent(AnalyticsEvent::UserMessage, std::move(parameters));
    _sessionModel.PushMessageId = message.id;
}
}
