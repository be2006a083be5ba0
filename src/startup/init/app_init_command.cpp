#include "startup/init/app_init_command.h"

#include "engine/base/log.h"

namespace velmora
{
Task<> AppInitCommand::ExecuteAsync()
{
    // Everything in the scene is ready by then, and nothing is left of a start that failed.
    co_await _loading.WaitLoadingFinishedAsync(_lifetimeToken);
    auto steps = Make<CompositeLoadingTask>();
    steps->AddConcurrentTask(1, _authentification.Create(), LoadingStepNames::Authentication)
        .AddConcurrentTask(5, _scene.GetLoadingTask(_execution.Token()), LoadingStepNames::InitialSceneLoading)
        .AddConcurrentTask(3, Make<LoadingTask>([this] { return DownloadConfigsAsync(); }),
                           LoadingStepNames::RemoteConfigLoader);
    _loading.Enqueue(100, steps, LoadingStepNames::CompositeLoading);
    bool succeeded = co_await _loading.StartLoadingAsync(_execution.Token(), "AppInitCommand");
    if (succeeded)
        co_return _reliableActions.Invoke();
    // Nothing went wrong when the player has closed the game meanwhile.
    if (_lifetimeToken.IsCancelled())
        co_return;
    LogError("The game could not start");
    _networkIssues.ShowMessage();
}

Task<> AppInitCommand::DownloadConfigsAsync()
{
    // The first scene waits for those of this start.
    _configs.IsConfigsDownloaded.SetValue(false);
    try
    {
        // Who starts anew may have a network by now.
        if (_cache.IsInitialised() && !_cache.IsServerThere())
            co_await _cache.InitOrWaitForFinishAsync(_execution.Token());
        co_await _configs.DownloadConfigsAsync(_execution.Token());
    }
    catch (const OperationCancelled&)
    {
    }
    catch (const std::exception& error)
    {
        LogError("{}", error.what());
    }
    // It would wait for ever.
    if (!_configs.IsConfigsDownloaded.Value())
        _execution.Cancel();
}
}
