#include "startup/init/initial_scene_loader.h"

namespace velmora
{
std::shared_ptr<ILoadingTask> InitialSceneLoader::GetLoadingTask(CancellationToken token)
{
    return Make<LoadingTask>([this, token] { return LoadAsync(token); });
}

Task<> InitialSceneLoader::LoadAsync(CancellationToken token)
{
    co_await WaitUntil([this] { return _initialisation.IsInitialised && _configs.IsConfigsDownloaded.Value(); },
                       std::move(token));
    if (_requested)
        _user.SetUserLevel(_requested->Level);
    // Somebody who has played all there is begins anew.
    else if (!_levels.FindLevelVoById(_user.UserLevel()))
        _user.SetUserLevel(UserModelDefaultValues::Level);
    co_await _levelLoader.LoadWithoutPreloaderAsync(_user.UserLevel());
}
}
