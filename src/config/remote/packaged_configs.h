/*
 * Serves configuration files straight from the game's assets, so that a download has nothing to
 * fetch and ends at once.
 */
#pragma once

#include "config/remote/remote_config_provider.h"
#include "config/remote/remote_configs_downloader.h"
#include "engine/base/assets.h"
#include "engine/base/log.h"

namespace velmora
{
// The configuration that comes with the game, read where it lies.
class PackagedConfigs : public IRemoteConfigProvider, public IRemoteConfigsDownloader
{
public:
    std::optional<std::string> TryGetConfig(const std::string& configFilePath, bool isRequired) const override
    {
        // A name found in both folders is taken from "config/". A file that is there but empty
        // still counts as found.
        for (auto folder : {"config/", "levels/"})
            if (auto text = ReadAsset(folder + configFilePath))
                return text;
        if (isRequired)
            LogWarning("There is no configuration file \"{}\"", configFilePath);
        return {};
    }

    Task<> DownloadConfigsAsync(CancellationToken) override
    {
        IsConfigsDownloaded.SetValue(false);
        // Passing through false makes a repeated run a change as well.
        IsConfigsDownloaded.SetValue(true);
        return DoneTask();
    }
};
}
