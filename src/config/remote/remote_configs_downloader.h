#pragma once

#include "engine/tasks/task.h"
#include "foundation/values/reactive_property.h"

namespace velmora
{
// Brings the configuration files onto this machine.
class IRemoteConfigsDownloader
{
public:
    virtual ~IRemoteConfigsDownloader() = default;
    // Becomes true at the end of every run that succeeded: then everybody reads the files anew.
    ReactiveProperty<bool> IsConfigsDownloaded;
    virtual Task<> DownloadConfigsAsync(CancellationToken token) = 0;
};
}
