#pragma once

#include "config/remote/remote_config_provider.h"
#include "config/remote/remote_configs_downloader.h"
#include "engine/container/lifecycle.h"

#include <string>

namespace velmora
{
// Reads one configuration file into its feature: when its container starts, if the file is there, and again after
// every download. Consumers read in the order in which they were bound.
class BaseRemoteConfigInitializer : public IInitializable
{
public:
    void Initialize() override;

protected:
    BaseRemoteConfigInitializer(std::string configName, IRemoteConfigProvider& remoteConfigProvider,
                                IRemoteConfigsDownloader& remoteConfigsDownloader)
        : _configName(std::move(configName))
        , _remoteConfigProvider(remoteConfigProvider)
        , _remoteConfigsDownloader(remoteConfigsDownloader)
    {
    }
    virtual void ParseConfig(const std::string& config) = 0;
    const std::string& ConfigName() const { return _configName; }

private:
    void OnConfigDownloaded(const bool& isConfigDownloaded);
    void Read(bool isRequired);

    std::string _configName;
    IRemoteConfigProvider& _remoteConfigProvider;
    IRemoteConfigsDownloader& _remoteConfigsDownloader;
};
}
