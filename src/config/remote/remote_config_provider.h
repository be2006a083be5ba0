#pragma once

#include "game.h"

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
}
