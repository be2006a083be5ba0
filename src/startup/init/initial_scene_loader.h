#pragma once

#include "account/user_model.h"
#include "config/remote/remote_configs_downloader.h"
#include "config/targeting/config_availability.h"
#include "foundation/loading/loading_task.h"
#include "foundation/scenes/i_lobby_scene_loader.h"
#include "round/launch/level_launcher.h"

namespace velmora
{
// The level to go on from, when somebody asked for one as they started the game; else 0.
struct RequestedLevel
{
    int Level = 0;
};

// The first scene that the player sees: their first level, and later the lobby.
class InitialSceneLoader
{
public:
    InitialSceneLoader(IUserModel& user, LevelLauncher& launcher, IRemoteConfigsDownloader& configs,
                       const IAppVersionModel& appVersion, ILevelsRepository& levels, ILobbySceneLoader& lobby,
                       RequestedLevel* requested)
        : _user(user)
        , _launcher(launcher)
        , _configs(configs)
        , _appVersion(appVersion)
        , _levels(levels)
        , _lobby(lobby)
        , _requested(requested)
    {
    }
    std::shared_ptr<ILoadingTask> GetLoadingTask(CancellationToken token);

private:
    bool KnowsLobby() const { return _user.UserLevel() > 1 || _user.IsIntroPlayed(); }
    Task<> LoadLevelAsync(CancellationToken token);
    bool FollowRequest();

    IUserModel& _user;
    LevelLauncher& _launcher;
    IRemoteConfigsDownloader& _configs;
    const IAppVersionModel& _appVersion;
    ILevelsRepository& _levels;
    ILobbySceneLoader& _lobby;
    RequestedLevel* _requested;
};
}
