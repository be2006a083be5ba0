#include "startup/init/initial_scene_loader.h"

#include "engine/base/log.h"

#include <algorithm>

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
    if (int level = FindLevel(); level != _user.UserLevel())
        _user.SetUserLevel(level);
    co_await _levelLoader.LoadWithoutPreloaderAsync(_user.UserLevel());
}

int InitialSceneLoader::FindLevel() const
{
    if (_requested && _levels.FindLevelVoById(_requested->Level))
        return _requested->Level;
    if (_requested)
        LogWarning("There is no level {}", _requested->Level);
    // Somebody who has played all there is begins anew. A catalogue that can't be read takes nothing from them.
    auto& levels = _levels.All();
    bool hasPlayedAll =
        !levels.empty() && std::ranges::all_of(levels, [&](auto& level) { return level.ID < _user.UserLevel(); });
    return hasPlayedAll ? UserModelDefaultValues::Level : _user.UserLevel();
}
}
