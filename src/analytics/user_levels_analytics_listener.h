#pragma once

#include "account/user_model.h"
#include "analytics/send_analytics_controller.h"
#include "engine/container/lifecycle.h"

namespace velmora
{
// Reports the levels that mark how far players get, and whether they got there on their first day.
class UserLevelsAnalyticsListener : public IInitializable
{
public:
    UserLevelsAnalyticsListener(IUserModel& userModel, ISendAnalyticsController& sendAnalyticsController)
        : _userModel(userModel)
        , _sendAnalyticsController(sendAnalyticsController)
    {
    }
    void Initialize() override { _userModel.UserLevelChanged.Add(this, &UserLevelsAnalyticsListener::OnLevelChanged); }

private:
    void OnLevelChanged(int level, int previous);

    IUserModel& _userModel;
    ISendAnalyticsController& _sendAnalyticsController;
};
}
