#include "startup/init/app_init_command.h"

namespace velmora
{
Task<> AppInitCommand::ExecuteAsync()
{
    // Everything in the scene is ready by then.
    co_await NextFrame();
    auto steps = Make<CompositeLoadingTask>();
    steps->AddConcurrentTask(1, Make<UserAuthentificationTask>(_user, _initialisation), LoadingStepNames::Authentication)
        .AddConcurrentTask(5, _scene.GetLoadingTask(), LoadingStepNames::InitialSceneLoading)
        .AddConcurrentTask(3, Make<LoadingTask>([&configs = _configs] { return configs.DownloadConfigsAsync({}); }),
                           LoadingStepNames::RemoteConfigLoader);
    _loading.Enqueue(100, steps, LoadingStepNames::CompositeLoading);
    if (!co_await _loading.StartLoadingAsync({}, "AppInitCommand"))
        LogError("The game could not start");
}
}
