#pragma once

#include "account/session_model.h"
#include "analytics/send_analytics_controller.h"
#include "analytics/sessions/sessions_analytics_model.h"
#include "engine/container/lifecycle.h"

namespace velmora
{
// Reports how long somebody plays on the first day, and whether they come back a day and three days later.
class SessionsAnalyticsService : public IInitializable, public ITickable
{
public:
    SessionsAnalyticsService(ISessionsAnalyticsModel& model, const ISessionModel& sessionModel,
                             ISendAnalyticsController& sendAnalyticsController)
        : _model(model)
        , _sessionModel(sessionModel)
        , _sendAnalyticsController(sendAnalyticsController)
    {
    }
    void Initialize() override;
    void Tick() override;

private:
    void ReportTimePlayed();
    void ReportRetention();
    bool IsDaysAfterFirstSession(int days) const;

    ISessionsAnalyticsModel& _model;
    const ISessionModel& _sessionModel;
    ISendAnalyticsController& _sendAnalyticsController;
    DateTime _lastCheck;
};
}
