#pragma once

#include "engine/events/event.h"
#include "foundation/loading/loading_task.h"

#include <memory>
#include <string>

namespace velmora
{
// The way home: into the lobby, behind the loading screen.
class ILobbySceneLoader
{
public:
    virtual ~ILobbySceneLoader() = default;

    Event<> LoadingStarting;
    Event<> Loaded;

    virtual Task<> LoadAsync() = 0;
    // For who has a loading run of their own. It comes from that scene.
    virtual std::shared_ptr<ILoadingTask> GetLoadLobbySceneTask(CancellationToken token,
                                                                std::string activeSceneName) = 0;
};
}
