#pragma once

#include "account/user_model.h"
#include "config/remote/remote_configs_downloader.h"
#include "config/targeting/config_availability.h"
#include "foundation/loading/loading_task.h"
#include "foundation/scenes/i_lobby_scene_loader.h"
#include "round/launch/level_launcher.h"

namespace velmora
{
// What somebody asked for as they started the game: a level to go on from, or a scene of the developers' that needs all
// that a start brings.
struct RequestedStart
{
    int Level = 0;
    std::string Scene;
};

// The first scene that the player sees: their first level, and later the lobby.
class InitialSceneLoader
{
public:
    InitialSceneLoader(IUserModel& user, LevelLauncher& launcher, IRemoteConfigsDownloader& configs,
                       const IAppVersionModel& appVersion, ILevelsRepository& levels, ILobbySceneLoader& lobby,
                       RequestedStart* requested)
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
    Task<> LoadRequestedSceneAsync(CancellationToken token);
    Task<> LoadLevelAsync(CancellationToken token);
    Task<> WaitForConfigsAsync(CancellationToken token) const;
    bool FollowRequest();

    IUserModel& _user;
    LevelLauncher& _launcher;
    IRemoteConfigsDownloader& _configs;
    const IAppVersionModel& _appVersion;
    ILevelsRepository& _levels;
    ILobbySceneLoader& _lobby;
    RequestedStart* _requested;
};
}
