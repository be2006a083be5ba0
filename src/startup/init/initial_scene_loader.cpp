#include "startup/init/initial_scene_loader.h"

#include "engine/base/log.h"

namespace velmora
{
std::shared_ptr<ILoadingTask> InitialSceneLoader::GetLoadingTask(CancellationToken token)
{
    return Make<LoadingTask>([this, token] { return LoadAsync(token); });
}

Task<> InitialSceneLoader::LoadAsync(CancellationToken token)
{
    co_await WaitUntil([this] { return _initialisation.IsInitialised && _configs.IsConfigsDownloaded.Value(); }, token);
    bool knowsLobby = _user.UserLevel() > 1 || _user.IsIntroPlayed();
    if (!FollowRequest() && knowsLobby)
        co_await _lobby.GetLoadLobbySceneTask(token, SceneNames::Init)->StartLoadingAsync(token);
    else
        co_await _launcher.LoadWithoutPreloaderAsync(_user.UserLevel());
}

// Once: a game that starts anew goes on from where the player is by then.
bool InitialSceneLoader::FollowRequest()
{
    int level = _requested ? std::exchange(_requested->Level, 0) : 0;
    if (level && _levels.FindLevelVoById(level))
        _user.SetUserLevel(level);
    else if (level)
        LogWarning("There is no level {}", level);
    return level && _user.UserLevel() == level;
}
}
