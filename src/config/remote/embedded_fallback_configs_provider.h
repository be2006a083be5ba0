#pragma once

#include "config/remote/configs_cache_service.h"

#include <optional>
#include <string>
#include <vector>

namespace velmora
{
// The configuration that comes with the game, packed as the server would send it. With it the game starts where no
// server ever answered.
struct EmbeddedFallbackConfigsProvider
{
    static constexpr const char* Folder = "EmbeddedConfigs/";

    // Empty when the game comes without any.
    static std::vector<StoredConfigsHashConfiguration> ReadEmbeddedHashCsv();
    static std::string ReadFallbackZip(const std::string& configName);
    // One file, from whichever archive has it.
    static std::optional<std::string> TryReadFile(const std::string& name);
};
}
