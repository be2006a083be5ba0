#pragma once

#include "config/remote/configs_cache_service.h"
#include "engine/console/console.h"
#include "foundation/scenes/scene_loader.h"

namespace velmora
{
// Lets the game start anew after a tool has changed what only counts from a start on.
class GameRestart
{
public:
    GameRestart(IConfigsCacheService& cache, ISceneLoader& sceneLoader)
        : _cache(cache)
        , _sceneLoader(sceneLoader)
    {
    }
    void Execute()
    {
        Console::SetVisible(false);
        _cache.ClearCache();
        Forget(_sceneLoader.ExecuteAsync(SceneNames::Init));
    }

private:
    IConfigsCacheService& _cache;
    ISceneLoader& _sceneLoader;
};
}
