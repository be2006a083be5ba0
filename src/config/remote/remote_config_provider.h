#pragma once

#include "foundation/logging/dravo_logger.h"

#include <optional>
#include <string>

namespace velmora
{
// The texts of configuration files, as they were downloaded or came with the game.
class IRemoteConfigProvider
{
public:
    virtual ~IRemoteConfigProvider() = default;
    // Nothing when there is no such file; one that is required is missed in the log.
    virtual std::optional<std::string> TryGetConfig(const std::string& configFilePath, bool isRequired) const = 0;
};

class IConfigsCacheService;

class RemoteConfigProvider : public IRemoteConfigProvider
{
public:
    explicit RemoteConfigProvider(IConfigsCacheService& cache)
        : _cache(cache)
    {
    }
    std::optional<std::string> TryGetConfig(const std::string& configFilePath, bool isRequired) const override;

private:
    IConfigsCacheService& _cache;
    DravoLoggerOf<RemoteConfigProvider> _logger;
};
}
