#pragma once

#include "analytics/send_analytics_controller.h"
#include "foundation/reliable_actions/reliable_actions_storage.h"
#include "level/records/failed_levels_model.h"
#include "startup/init/app_init_command.h"

namespace velmora
{
// Does what an earlier run of the game left undone, when this one has started. Each stands for a level that the player
// left by ending the game.
class OnAppLaunchReliableActionsInvoker : public IInitializable
{
public:
    OnAppLaunchReliableActionsInvoker(ReliableActionsStorage& reliableActionsStorage, AppInitCommand& appInitCommand,
                                      FailedLevelsModel& failedLevels,
                                      ISendAnalyticsController& sendAnalyticsController)
        : _reliableActionsStorage(reliableActionsStorage)
        , _appInitCommand(appInitCommand)
        , _failedLevels(failedLevels)
        , _sendAnalyticsController(sendAnalyticsController)
    {
    }
    void Initialize() override
    {
        _appInitCommand.AppInitFinished.Add(this, &OnAppLaunchReliableActionsInvoker::OnAppInitFinished);
    }

private:
    void OnAppInitFinished();

    ReliableActionsStorage& _reliableActionsStorage;
    AppInitCommand& _appInitCommand;
    FailedLevelsModel& _failedLevels;
    ISendAnalyticsController& _sendAnalyticsController;
};
}
