/*
 * Answers requests for configuration texts from the cache alone, and treats an empty text as a
 * missing one.
 */
#include "config/remote/remote_config_provider.h"

#include "config/remote/configs_cache_service.h"

namespace velmora
{
std::optional<std::string> RemoteConfigProvider::TryGetConfig(const std::string& configFilePath, bool isRequired) const
{
    auto config = _cache.TryReadFromCache(configFilePath);
    if (config && !config->empty())
        return config;
    // An empty file is an error even when it isn't required; an absent one may be normal.
    if (config)
        _logger.Error("Config file is empty, configFilePath=\"{}\"", configFilePath);
    else if (isRequired)
        _logger.Warning("Config file not found, configFilePath=\"{}\"", configFilePath);
    return {};
}
}
