#include "config/remote/base_remote_config_initializer.h"

#include "engine/base/log.h"

namespace velmora
{
void BaseRemoteConfigInitializer::Initialize()
{
    _remoteConfigsDownloader.IsConfigsDownloaded.Changed.Add(this, &BaseRemoteConfigInitializer::OnConfigDownloaded);
    Read(false);
}

void BaseRemoteConfigInitializer::OnConfigDownloaded(const bool& isConfigDownloaded)
{
    if (isConfigDownloaded)
        Read(true);
}

// A file that one consumer can't read must not keep the others from theirs.
void BaseRemoteConfigInitializer::Read(bool isRequired)
{
    try
    {
        if (auto config = _remoteConfigProvider.TryGetConfig(_configName, isRequired))
            ParseConfig(*config);
    }
    catch (...)
    {
        LogError("{}: {}", _configName, Describe(std::current_exception()));
    }
}
}
