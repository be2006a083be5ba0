#include "startup/init/initial_scene_loader.h"

#include "engine/base/log.h"
#include "engine/scene/scene_manager.h"

namespace velmora
{
std::shared_ptr<ILoadingTask> InitialSceneLoader::GetLoadingTask(CancellationToken token)
{
    if (_requested && !_requested->Scene.empty())
        return Make<LoadingTask>([this, token] { return LoadRequestedSceneAsync(token); });
    bool isLevelRequested = _requested && _requested->Level;
    if (!isLevelRequested && KnowsLobby())
        return _lobby.GetLoadLobbySceneTask(token, SceneNames::Init);
    return Make<LoadingTask>([this, token] { return LoadLevelAsync(token); });
}

// Nobody begins a level in a game that is too old.
Task<> InitialSceneLoader::WaitForConfigsAsync(CancellationToken token) const
{
    return WaitUntil(
        [this] { return _configs.IsConfigsDownloaded.Value() && _appVersion.IsAppVersionSupported == true; }, token);
}

Task<> InitialSceneLoader::LoadRequestedSceneAsync(CancellationToken token)
{
    co_await WaitForConfigsAsync(token);
    co_await SceneManager::LoadScene(_requested->Scene).Done();
}

Task<> InitialSceneLoader::LoadLevelAsync(CancellationToken token)
{
    co_await WaitForConfigsAsync(token);
    if (FollowRequest() || !KnowsLobby())
        co_await _launcher.LoadWithoutPreloaderAsync(_user.UserLevel());
    else if (!co_await _lobby.GetLoadLobbySceneTask(token, SceneNames::Init)->StartLoadingAsync(token))
        throw std::runtime_error("The lobby can't be loaded");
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
