#pragma once

#include "account/session_model.h"
#include "analytics/send_analytics_controller.h"
#include "engine/container/lifecycle.h"
#include "foundation/preferences/player_prefs_repository.h"

namespace services
{
class PushMessages;
struct PushMessage;
}

namespace velmora
{
// Values of the reports that tell by which message a player came.
struct NotificationsConsts
{
    static constexpr const char* Trigger = "trigger";
    static constexpr const char* LivesTrigger = "lives_refilled";
    static constexpr const char* LocalChannel = "local";
    static constexpr const char* PushChannel = "push";
    static constexpr const char* ProductSubChannel = "product";
    static constexpr const char* OpenedStatus = "opened";
    static constexpr const char* InAppStatus = "in_app";
};

// Reports the messages that the game's makers send to players.
class PushNotificationAnalyticsTracker : public IInitializable
{
public:
    static constexpr const char* FirebaseMessagingTokenPlayerPrefsKey = "FirebaseMessaging.Token";

    PushNotificationAnalyticsTracker(services::PushMessages& messages, ISessionModel& sessionModel,
                                     ISendAnalyticsController& sendAnalyticsController,
                                     IPlayerPrefsRepository& preferences)
        : _messages(messages)
        , _sessionModel(sessionModel)
        , _sendAnalyticsController(sendAnalyticsController)
        , _preferences(preferences)
    {
    }
    void Initialize() override;

private:
    void OnTokenReceived(const std::string& token);
    void OnMessageReceived(const services::PushMessage& message);

    services::PushMessages& _messages;
    ISessionModel& _sessionModel;
    ISendAnalyticsController& _sendAnalyticsController;
    IPlayerPrefsRepository& _preferences;
    DravoLoggerOf<PushNotificationAnalyticsTracker> _logger;
};
}
