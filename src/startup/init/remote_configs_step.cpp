#include "startup/init/remote_configs_step.h"

namespace velmora
{
std::shared_ptr<ILoadingTask> RemoteConfigsStep::GetLoadingTask(CancellationToken token)
{
    return Make<LoadingTask>([this, token] { return DownloadAsync(token); }, nullptr,
                             [this] { return _appVersion.IsAppVersionSupported == true; });
}

Task<> RemoteConfigsStep::DownloadAsync(CancellationToken token)
{
    // The first scene waits for those of this start.
    _configs.IsConfigsDownloaded.SetValue(false);
    // Who starts anew may have a network by now.
    if (_cache.IsInitialised() && !_cache.IsServerThere())
        co_await _cache.InitOrWaitForFinishAsync(token);
    co_await _configs.DownloadConfigsAsync(token);
    // The start stands still behind that window: there is nothing to go on with.
    if (_appVersion.IsAppVersionSupported == false && co_await _forceUpdate.TryInstantiateAndOpenWindowAsync())
        co_await WaitUntil([] { return false; }, token);
}
}
