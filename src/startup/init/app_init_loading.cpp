#include "startup/init/app_init_loading.h"

namespace velmora
{
Task<bool> AppInitLoading::RunAsync(CancellationToken token)
{
    constexpr auto Name = "AppInitCommand";
    co_await _loading.WaitLoadingFinishedAsync(token);
    _presenter.LoadingViewTemplate = {};
    _presenter.ShowLoadingProgressLabel = true;
    _presenter.ShouldHideOnFailedLoading = false;
    _progress.StartMonitorLoadingProgress(Name);
    _loading.Enqueue(100, GetSteps(token), LoadingStepNames::CompositeLoading);
    bool isSuccessful = co_await _loading.StartLoadingAsync(token, Name);
    _progress.StopMonitorLoadingProgress();
    _presenter.ShouldHideOnFailedLoading = isSuccessful;
    _presenter.ShowLoadingProgressLabel = false;
    co_return isSuccessful;
}

std::shared_ptr<ILoadingTask> AppInitLoading::GetSteps(CancellationToken token)
{
    auto steps = Make<CompositeLoadingTask>(CompositeLoadingTask::Failure::EndsAll);
    steps->AddConcurrentTask(1, _authentification.Create(), LoadingStepNames::Authentication)
        .AddConcurrentTask(1, _restore.Create(), LoadingStepNames::RestoreUserPropertiesFromRemoteSnapshot)
        .AddConcurrentTask(5, _scene.GetLoadingTask(token), LoadingStepNames::InitialSceneLoading)
        .AddConcurrentTask(3, _configs.GetLoadingTask(token), LoadingStepNames::RemoteConfigLoader);
    return steps;
}
}
