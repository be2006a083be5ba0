/*
 * Declares the options for logging, saves, environment and restart. The model owns none of the
 * objects it works on; it passes each request on to them.
 */
#pragma once

#include "account/user_model.h"
#include "analytics/send_analytics_controller.h"
#include "foundation/debug/base_debug_options_model.h"
#include "tools/active_scene.h"
#include "tools/game_restart.h"

namespace velmora
{
// What the game tells its makers, and with which servers it plays.
class SystemDebugOptionsModel : public BaseDebugOptionsModel
{
public:
    // Keeps references, and the options' lambdas keep a pointer to this model, so the objects
    // given here must outlive the model, and the model its options.
    SystemDebugOptionsModel(IPlayerPrefsRepository& preferences, DebugAnalyticsLoggingConfiguration& logging,
                            UserInitialisationModel& userInitialisation, ActiveSceneReloader& scene,
                            GameRestart& restart)
        : _preferences(preferences)
        , _logging(logging)
        , _userInitialisation(userInitialisation)
        , _scene(scene)
        , _restart(restart)
    {
    }
    std::vector<ConsoleOption> ConsoleOptions() override;

private:
    std::string LevelsOrderConfigName() const;
    // Takes the number of the environment, not its place among the buttons, and ends in a restart.
    void ChangeEnvironment(int index);
    void ClearSaves();

    IPlayerPrefsRepository& _preferences;
    DebugAnalyticsLoggingConfiguration& _logging;
    UserInitialisationModel& _userInitialisation;
    ActiveSceneReloader& _scene;
    GameRestart& _restart;
};
}
