#pragma once

#include "config/remote/configs_cache_service.h"
#include "config/remote/remote_configs_downloader.h"
#include "config/targeting/config_availability.h"
#include "foundation/loading/loading_task.h"
#include "startup/init/app_force_update_window_controller.h"

namespace velmora
{
// Brings the tables of this start, and with them the answer whether this game may still be played.
class RemoteConfigsStep
{
public:
    RemoteConfigsStep(IRemoteConfigsDownloader& configs, IConfigsCacheService& cache,
                      const IAppVersionModel& appVersion, AppForceUpdateWindowController& forceUpdate)
        : _configs(configs)
        , _cache(cache)
        , _appVersion(appVersion)
        , _forceUpdate(forceUpdate)
    {
    }
    std::shared_ptr<ILoadingTask> GetLoadingTask(CancellationToken token);

private:
    Task<> DownloadAsync(CancellationToken token);

    IRemoteConfigsDownloader& _configs;
    IConfigsCacheService& _cache;
    const IAppVersionModel& _appVersion;
    AppForceUpdateWindowController& _forceUpdate;
};
}
