#include "config/remote/base_remote_config_initializer.h"

#include "config/remote/embedded_fallback_configs_provider.h"
#include "engine/base/log.h"

namespace velmora
{
void BaseRemoteConfigInitializer::Initialize()
{
    _files.Downloader.IsConfigsDownloaded.Changed.Add(this, &BaseRemoteConfigInitializer::OnConfigDownloaded);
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
        auto config = _files.Provider.TryGetConfig(_configName, isRequired);
        if (!config && isRequired && !_hasRead)
            config = ReadPackaged();
        if (!config)
            return;
        _hasRead = true;
        ParseConfig(*config);
    }
    catch (...)
    {
        LogError("{}: {}", _configName, Describe(std::current_exception()));
    }
}

std::optional<std::string> BaseRemoteConfigInitializer::ReadPackaged() const
{
    try
    {
        auto config = EmbeddedFallbackConfigsProvider::TryReadFile(_configName);
        if (config)
            LogWarning("{}: what is missing comes from the game's own copy", _configName);
        return config;
    }
    catch (const std::exception& error)
    {
        LogError("{}: the game's own copy can't be read either: {}", _configName, error.what());
        return {};
    }
}
}
