#pragma once

#include "analytics/loading_progress_analytic_event_sender.h"
#include "startup/init/initial_scene_loader.h"
#include "startup/init/remote_configs_step.h"
#include "startup/init/restore_user_properties_task.h"
#include "startup/init/user_authentification_task.h"
#include "ui/loading/loading_presenter.h"

namespace velmora
{
// What the player waits for at the start, behind the loading screen: who plays, the tables, and the first scene, all at
// the same time. When one of them fails the loading screen stays, for there is nothing to see behind it.
class AppInitLoading
{
public:
    AppInitLoading(LoadingController& loading, LoadingPresenter& presenter,
                   LoadingProgressAnalyticEventSender& progress, Factory<UserAuthentificationTask> authentification,
                   Factory<RestoreUserPropertiesFromRemoteSnapshotLoadingTask> restore, InitialSceneLoader& scene,
                   RemoteConfigsStep& configs)
        : _loading(loading)
        , _presenter(presenter)
        , _progress(progress)
        , _authentification(std::move(authentification))
        , _restore(std::move(restore))
        , _scene(scene)
        , _configs(configs)
    {
    }
    // Whether the game can be played.
    Task<bool> RunAsync(CancellationToken token);

private:
    std::shared_ptr<ILoadingTask> GetSteps(CancellationToken token);

    LoadingController& _loading;
    LoadingPresenter& _presenter;
    LoadingProgressAnalyticEventSender& _progress;
    Factory<UserAuthentificationTask> _authentification;
    Factory<RestoreUserPropertiesFromRemoteSnapshotLoadingTask> _restore;
    InitialSceneLoader& _scene;
    RemoteConfigsStep& _configs;
};
}
