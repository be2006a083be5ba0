#include "engine/text/palette.h"

#include "engine/base/assets.h"
#include "engine/base/log.h"
#include "engine/data/json.h"

namespace engine
{
namespace
{
using Palette = OrderedMap<std::string, std::string>;

Palette LoadPalette()
{
    try
    {
        return Json::Parse(ReadAsset("palette.json").value_or("{}"), "palette.json").As<Palette>();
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
    static const Palette palette = LoadPalette();
    return palette.Find(name);
}
}
