#pragma once

#include "economy/analytics/build_and_machine_report.h"
#include "economy/analytics/firebase_analytics_user_property_tracker.h"
#include "startup/init/app_init_command.h"

namespace velmora
{
// Tells the analytics SDK who has started the game, with which build, and against which servers.
class FirebaseUserPropertyAppInitListener : public IInitializable
{
public:
    FirebaseUserPropertyAppInitListener(IFirebaseAnalyticsUserPropertyTracker& tracker, AppInitCommand& appInitCommand,
                                        const IUserModel& userModel, const ILivesModel& lives,
                                        const BuildAndMachineReport& buildAndMachine)
        : _tracker(tracker)
        , _appInitCommand(appInitCommand)
        , _userModel(userModel)
        , _lives(lives)
        , _buildAndMachine(buildAndMachine)
    {
    }
    void Initialize() override
    {
        _appInitCommand.AppInitFinished.Add(this, &FirebaseUserPropertyAppInitListener::OnAppInitFinished);
    }

private:
    void OnAppInitFinished()
    {
        AnalyticsEventParametersBuilder properties;
        _buildAndMachine.SetProperties(properties);
        properties.SetABVersion(_userModel.UserABGroup())
            .SetUserLevel(_userModel.UserLevel())
            .SetUserCoins(_userModel.UserCoins())
            .SetUserLives(_lives.UserLives());
        _buildAndMachine.SetEnvironment(properties);
        _buildAndMachine.SetAutomatedScenarioRun(properties);
        _tracker.SetUserProperties(properties.Parameters());
        _tracker.SetBoosters();
    }

    IFirebaseAnalyticsUserPropertyTracker& _tracker;
    AppInitCommand& _appInitCommand;
    const IUserModel& _userModel;
    const ILivesModel& _lives;
    const BuildAndMachineReport& _buildAndMachine;
};
}
