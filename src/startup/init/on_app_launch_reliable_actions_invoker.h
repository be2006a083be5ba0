#pragma once

#include "analytics/send_analytics_controller.h"
#include "foundation/reliable_actions/reliable_actions_storage.h"
#include "level/records/failed_levels_model.h"

namespace velmora
{
// Does what an earlier run of the game left undone, when this one has started. Each stands for a level that the player
// left by ending the game.
class OnAppLaunchReliableActionsInvoker
{
public:
    OnAppLaunchReliableActionsInvoker(ReliableActionsStorage& reliableActionsStorage, FailedLevelsModel& failedLevels,
                                      ISendAnalyticsController& sendAnalyticsController)
        : _reliableActionsStorage(reliableActionsStorage)
        , _failedLevels(failedLevels)
        , _sendAnalyticsController(sendAnalyticsController)
    {
    }
    void Invoke();

private:
    ReliableActionsStorage& _reliableActionsStorage;
    FailedLevelsModel& _failedLevels;
    ISendAnalyticsController& _sendAnalyticsController;
};
}
