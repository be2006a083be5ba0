#include "config/remote/embedded_fallback_configs_provider.h"

#include "engine/base/assets.h"

#include <stdexcept>

namespace velmora
{
std::vector<StoredConfigsHashConfiguration> EmbeddedFallbackConfigsProvider::ReadEmbeddedHashCsv()
{
    auto text = ReadAsset(std::string(Folder) + ConfigsCacheService::HashFilename);
    return CSVParser::Parse<StoredConfigsHashConfiguration>(text.value_or(""), ConfigsCacheService::HashFilename);
}

std::string EmbeddedFallbackConfigsProvider::ReadFallbackZip(const std::string& configName)
{
    if (auto bytes = ReadAsset(Folder + configName))
        return *bytes;
    throw std::runtime_error("The game comes without the configuration file \"" + configName + "\"");
}
}
