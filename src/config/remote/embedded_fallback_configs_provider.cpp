/*
 * Reads the archives of configuration files that lie among the game's assets. A hash list names
 * the archives; a lookup for one file goes through that list in order and stops at the first
 * archive that holds it. Nothing is kept between calls, so each lookup reads the list and the
 * archives anew.
 */
#include "config/remote/embedded_fallback_configs_provider.h"

#include "engine/base/assets.h"
#include "engine/outside/zip.h"

#include <algorithm>
#include <stdexcept>

namespace velmora
{
std::vector<StoredConfigsHashConfiguration> EmbeddedFallbackConfigsProvider::ReadEmbeddedHashCsv()
{
    auto text = ReadAsset(std::string(Folder) + ConfigsCacheService::HashFilename);
    return StoredConfigsHashConfiguration::ReadList(text.value_or(""), ConfigsCacheService::HashFilename);
}

std::string EmbeddedFallbackConfigsProvider::ReadFallbackZip(const std::string& configName)
{
    if (auto bytes = ReadAsset(Folder + configName))
        return *bytes;
    // Ends a lookup in TryReadFile too, even if a later archive has the file.
    throw std::runtime_error("The game comes without the configuration file \"" + configName + "\"");
}

std::optional<std::string> EmbeddedFallbackConfigsProvider::TryReadFile(const std::string& name)
{
    for (auto& row : ReadEmbeddedHashCsv())
    {
        ZipArchive archive(ReadFallbackZip(row.Filename));
        auto found = std::ranges::find(archive.Names(), name);
        // A name's position in Names() is the index that Read takes.
        if (found != archive.Names().end())
            return archive.Read(found - archive.Names().begin());
    }
    return {};
}
}
