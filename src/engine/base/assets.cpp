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
std::filesystem::path _folder = "assets";

bool StaysInside(const std::filesystem::path& name)
{
    return !name.empty() && !name.is_absolute() && !name.native().contains('\0') &&
           std::ranges::none_of(name, [](const auto& part) { return part == ".."; });
}
}

void SetAssetsFolder(std::filesystem::path folder)
{
    _folder = std::move(folder);
}

std::filesystem::path AssetPath(std::string_view name)
{
    if (!StaysInside(name))
        throw std::invalid_argument(fmt::format("Not the name of an asset: \"{}\"", name));
    return _folder / name;
}

std::optional<std::string> ReadAsset(std::string_view name)
{
    if (!StaysInside(name))
        return {};
    auto path = AssetPath(name);
    if (!std::filesystem::is_regular_file(path))
        return {};
    std::ifstream file(path, std::ios::binary);
    std::ostringstream text;
    text << file.rdbuf();
    return std::move(text).str();
}
}
