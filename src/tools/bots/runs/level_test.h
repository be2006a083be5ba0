#pragma once

#include "account/user_model.h"
#include "foundation/loading/loading_controller.h"
#include "foundation/scenes/i_lobby_scene_loader.h"
#include "round/scene/level_scene_loader.h"
#include "tools/bots/automated_test_model_controller.h"

namespace velmora
{
// Opens the level that is tested, with the shots that the test adds.
class TestedLevelLoader
{
public:
    TestedLevelLoader(ILevelSceneLoader& loader, const ILevelsRepository& levels, const IRemoteConfigProvider& configs,
                      const BubbleLevelVoFactory& factory, const AutomatedTestModel& test)
        : _loader(loader)
        , _levels(levels)
        , _configs(configs)
        , _factory(factory)
        , _test(test)
    {
    }
    Task<> LoadAsync(int level);
    // A game that has just begun anew doesn't have them yet.
    Task<> WaitConfigsDownloaded(int level) const;

private:
    ILevelSceneLoader& _loader;
    const ILevelsRepository& _levels;
    const IRemoteConfigProvider& _configs;
    const BubbleLevelVoFactory& _factory;
    const AutomatedTestModel& _test;
};

// Leads home from a level that is over, as players go: through the windows that come then.
class WayHomeFromLevel
{
public:
    WayHomeFromLevel(UIFrame& frame, ILobbySceneLoader& lobby, const LoadingController& loading)
        : _frame(frame)
        , _lobby(lobby)
        , _loading(loading)
    {
    }
    Task<> GoAsync(TestRunResult ending);

private:
    bool IsHome() const;
    void PressOn() const;

    UIFrame& _frame;
    ILobbySceneLoader& _lobby;
    const LoadingController& _loading;
};

// A whole test: as many runs of one level as it was set to, and the way home. It belongs to the project, since the
// scenes change all the time.
class LevelTest
{
public:
    LevelTest(const AutomatedTestModel& test, AutomatedTestModelController& testMode, IUserModel& user,
              TestedLevelLoader& loader, LoadingController& loading, WayHomeFromLevel& wayHome)
        : _test(test)
        , _testMode(testMode)
        , _user(user)
        , _loader(loader)
        , _loading(loading)
        , _wayHome(wayHome)
    {
    }
    // However it ends, test mode ends with it.
    Task<> PlayAsync(int level);

private:
    const AutomatedTestModel& _test;
    AutomatedTestModelController& _testMode;
    IUserModel& _user;
    TestedLevelLoader& _loader;
    LoadingController& _loading;
    WayHomeFromLevel& _wayHome;
};
}
