#pragma once

#include "config/remote/remote_configs_downloader.h"
#include "config/targeting/config_availability.h"
#include "foundation/loading/loading_controller.h"
#include "foundation/scenes/i_lobby_scene_loader.h"
#include "foundation/scenes/scene_loader.h"
#include "ui/loading/loading_presenter.h"
#include "ui/network/network_reachability_controller.h"

namespace velmora
{
// Loads the lobby's scene, and lets its services begin when the tables are there that they read. It belongs to the
// project, so that a load goes on when the scene that asked for it is gone.
class LobbySceneLoader : public ILobbySceneLoader
{
public:
    LobbySceneLoader(CancellationToken lifetimeToken, ISceneLoader& sceneLoader, const IAppVersionModel& appVersion,
                     LoadingController& loading, LoadingPresenter& loadingPresenter, IRemoteConfigsDownloader& configs,
                     NetworkReachabilityController& reachability)
        : _lifetimeToken(std::move(lifetimeToken))
        , _sceneLoader(sceneLoader)
        , _appVersion(appVersion)
        , _loading(loading)
        , _loadingPresenter(loadingPresenter)
        , _configs(configs)
        , _reachability(reachability)
    {
    }

    Task<> LoadAsync() override;
    std::shared_ptr<ILoadingTask> GetLoadLobbySceneTask(CancellationToken token, std::string activeSceneName) override;

private:
    static constexpr double SecondsToGetReady = 10;

    Task<> RunAsync(CancellationToken token);
    Task<> LoadLobbySceneAndRunInstallers(CancellationToken token);
    Task<> WaitForLobbyAsync(CancellationToken token);

    CancellationToken _lifetimeToken;
    ISceneLoader& _sceneLoader;
    const IAppVersionModel& _appVersion;
    LoadingController& _loading;
    LoadingPresenter& _loadingPresenter;
    IRemoteConfigsDownloader& _configs;
    NetworkReachabilityController& _reachability;
};
}
