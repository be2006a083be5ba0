/*
 * Looks up files by relative name in a list of folders, searched from front to back.
 * AddAssetsFolder puts its folder in front, so its files hide those of the same name behind it;
 * SetAssetsFolder drops whatever was added before.
 */
#include "engine/base/assets.h"

#include <fmt/format.h>

#include <algorithm>
#include <fstream>
#include <sstream>
#include <stdexcept>

namespace engine
{
namespace
{
std::vector<std::filesystem::path> Folders{"assets"}; // the game's own is the last

// Goes by the parts of the name: "a/../b" is refused although it would stay inside, "a..b" passes.
bool StaysInside(const std::filesystem::path& name)
{
    return !name.empty() && !name.is_absolute() && !name.native().contains('\0') &&
           std::ranges::none_of(name, [](const auto& part) { return part == ".."; });
}
}

void SetAssetsFolder(std::filesystem::path folder)
{
    Folders = {std::move(folder)};
}

void AddAssetsFolder(std::filesystem::path folder)
{
    Folders.insert(Folders.begin(), std::move(folder));
}

const std::vector<std::filesystem::path>& AssetsFolders()
{
    return Folders;
}

std::filesystem::path AssetPath(std::string_view name)
{
    if (!StaysInside(name))
        throw std::invalid_argument(fmt::format("Not the name of an asset: \"{}\"", name));
    for (auto& folder : Folders)
        if (auto path = folder / name; std::filesystem::exists(path))
            return path;
    return Folders.back() / name;
}

std::optional<std::string> ReadAsset(std::string_view name)
{
    if (!StaysInside(name))
        return {};
    auto path = AssetPath(name);
    // A folder exists too, so AssetPath may have found one; it has no content to read.
    if (!std::filesystem::is_regular_file(path))
        return {};
    std::ifstream file(path, std::ios::binary);
    std::ostringstream text;
    text << file.rdbuf();
    return std::move(text).str();
}
}
