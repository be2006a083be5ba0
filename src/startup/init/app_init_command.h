#pragma once

#include "config/remote/configs_cache_service.h"
#include "config/remote/remote_configs_downloader.h"
#include "engine/container/container.h"
#include "foundation/loading/loading_controller.h"
#include "startup/init/initial_scene_loader.h"
#include "startup/init/on_app_launch_reliable_actions_invoker.h"
#include "startup/init/user_authentification_task.h"
#include "ui/network/network_issues_window_presenter.h"

namespace velmora
{
// The start of the game: who plays, the settings, and the first scene, all at the same time. When it fails, a window
// tells the player, who can try again.
class AppInitCommand : public IInitializable
{
public:
    AppInitCommand(LoadingController& loading, Factory<UserAuthentificationTask> authentification,
                   InitialSceneLoader& scene, IRemoteConfigsDownloader& configs, IConfigsCacheService& cache,
                   NetworkIssuesWindowPresenter& networkIssues, OnAppLaunchReliableActionsInvoker& reliableActions,
                   CancellationToken lifetimeToken)
        : _loading(loading)
        , _authentification(std::move(authentification))
        , _scene(scene)
        , _configs(configs)
        , _cache(cache)
        , _networkIssues(networkIssues)
        , _reliableActions(reliableActions)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    void Initialize() override { Forget(ExecuteAsync()); }

private:
    Task<> ExecuteAsync();
    Task<> DownloadConfigsAsync();

    LoadingController& _loading;
    Factory<UserAuthentificationTask> _authentification;
    InitialSceneLoader& _scene;
    IRemoteConfigsDownloader& _configs;
    IConfigsCacheService& _cache;
    NetworkIssuesWindowPresenter& _networkIssues;
    OnAppLaunchReliableActionsInvoker& _reliableActions;
    CancellationToken _lifetimeToken;
    CancellationSource _execution;
};
}
