#include "startup/init/app_init_command.h"

#include "engine/base/log.h"

namespace velmora
{
Task<> AppInitCommand::ExecuteAsync()
{
    // Everything in the scene is ready by then.
    co_await NextFrame();
    auto steps = Make<CompositeLoadingTask>();
    steps
        ->AddConcurrentTask(1, Make<UserAuthentificationTask>(_user, _initialisation), LoadingStepNames::Authentication)
        .AddConcurrentTask(5, _scene.GetLoadingTask(_execution.Token()), LoadingStepNames::InitialSceneLoading)
        .AddConcurrentTask(3, Make<LoadingTask>([this] { return DownloadConfigsAsync(); }),
                           LoadingStepNames::RemoteConfigLoader);
    _loading.Enqueue(100, steps, LoadingStepNames::CompositeLoading);
    bool succeeded = co_await _loading.StartLoadingAsync(_execution.Token(), "AppInitCommand");
    // Nothing went wrong when the player has closed the game meanwhile.
    if (succeeded || _lifetimeToken.IsCancelled())
        co_return;
    if (!_execution.IsCancelled())
    {
        LogError("The game could not start");
        co_return;
    }
    LogError("The game could not start, and tries again in {} seconds", SecondsToNextTry);
    co_await Delay(SecondsToNextTry, {}, TimeKind::Real);
    co_await _sceneLoader.ExecuteAsync(SceneNames::Init);
}

Task<> AppInitCommand::DownloadConfigsAsync()
{
    try
    {
        co_await _configs.DownloadConfigsAsync(_execution.Token());
    }
    catch (const OperationCancelled&)
    {
    }
    catch (const std::exception& error)
    {
        LogError("{}", error.what());
    }
    // The first scene would wait for them for ever.
    if (!_configs.IsConfigsDownloaded.Value())
        _execution.Cancel();
}
}
