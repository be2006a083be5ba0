#pragma once

#include "config/environments/app_version_model.h"
#include "config/remote/remote_configs_downloader.h"
#include "foundation/loading/loading_controller.h"
#include "foundation/scenes/i_lobby_scene_loader.h"
#include "foundation/scenes/scene_loader.h"

namespace velmora
{
// Loads the lobby's scene, and lets its services begin when the tables are there that they read. It belongs to the
// project, so that a load goes on when the scene that asked for it is gone.
class LobbySceneLoader : public ILobbySceneLoader
{
public:
    LobbySceneLoader(CancellationToken lifetimeToken, ISceneLoader& sceneLoader, LoadingController& loading,
                     IRemoteConfigsDownloader& configs)
        : _lifetimeToken(std::move(lifetimeToken))
        , _sceneLoader(sceneLoader)
        , _loading(loading)
        , _configs(configs)
    {
    }

    Task<> LoadAsync() override;
    std::shared_ptr<ILoadingTask> GetLoadLobbySceneTask(CancellationToken token, std::string activeSceneName) override;

private:
    static constexpr double SecondsToGetReady = 10;

    Task<> LoadLobbySceneAndRunInstallers(CancellationToken token);
    Task<> WaitForLobbyAsync(CancellationToken token);

    CancellationToken _lifetimeToken;
    ISceneLoader& _sceneLoader;
    LoadingController& _loading;
    IRemoteConfigsDownloader& _configs;
};
}
