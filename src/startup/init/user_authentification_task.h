#pragma once

#include "account/auth/auth_model.h"
#include "account/cloud_save/user_remote_properties_saver.h"
#include "account/notifications/i_notifications_controller.h"
#include "account/session_model.h"
#include "account/user_model.h"
#include "analytics/send_analytics_controller.h"
#include "economy/coins/coins_provider.h"
#include "foundation/loading/loading_task.h"

namespace velmora
{
// Whoever plays here for the first time gets an account, a guest's, and a player of their own with what a new one
// begins with.
class UserAuthentificationTask : public ILoadingTask
{
public:
    UserAuthentificationTask(ISendAnalyticsController& analytics, IUserModel& user, CoinsProvider& coins,
                             ISessionModel& session, INotificationsController& notifications, IAuthService& auth,
                             AuthModel& authModel, UserRemotePropertiesSaver& cloudSave,
                             UserInitialisationModel& initialisation)
        : _analytics(analytics)
        , _user(user)
        , _coins(coins)
        , _session(session)
        , _notifications(notifications)
        , _auth(auth)
        , _authModel(authModel)
        , _cloudSave(cloudSave)
        , _initialisation(initialisation)
    {
    }
    Task<bool> StartLoadingAsync(CancellationToken token) override;

private:
    Task<> SignInAsync();
    void CreatePlayer();
    void Report(AnalyticsEvent event) const;

    ISendAnalyticsController& _analytics;
    IUserModel& _user;
    CoinsProvider& _coins;
    ISessionModel& _session;
    INotificationsController& _notifications;
    IAuthService& _auth;
    AuthModel& _authModel;
    UserRemotePropertiesSaver& _cloudSave;
    UserInitialisationModel& _initialisation;
};
}
