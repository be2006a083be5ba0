/*
 * Finds a colour by name, first in the main palette, then in the one named before the first dash.
 * Each palette is read when first needed and kept, even when it turned out empty after an error.
 */
#include "engine/text/palette.h"

#include "engine/base/assets.h"
#include "engine/base/log.h"
#include "engine/data/json.h"

#include <map>

namespace engine
{
namespace
{
using Palette = OrderedMap<std::string, std::string>;

Palette LoadPalette(const std::string& file)
{
    try
    {
        return Json::Parse(ReadAsset(file).value_or("{}"), file).As<Palette>();
    }
    catch (const JsonError& error)
    {
        LogError("Reading the game's colours: {}", error.what());
        return {};
    }
}
}

const std::string* PaletteColor(std::string_view name)
{
    static const Palette palette = LoadPalette("palette.json");
    if (auto* color = palette.Find(name))
        return color;
    // Entries of a std::map don't move, so pointers handed out earlier survive the loading of
    // further palettes.
    static std::map<std::string, Palette, std::less<>> others;
    auto dash = std::min(name.find('-'), name.size());
    auto other = others.find(name.substr(0, dash));
    if (other == others.end())
    {
        std::string file(name.substr(0, dash));
        other = others.emplace(file, LoadPalette(fmt::format("palettes/{}.json", file))).first;
    }
    return other->second.Find(name.substr(std::min(dash + 1, name.size())));
}
}
