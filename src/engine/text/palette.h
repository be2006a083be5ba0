#pragma once

#include <string>
#include <string_view>

namespace engine
{
// The game's colours by name, from assets/palette.json, as "#rrggbb". Sprites, templates and texts name them as
// "$cream". Pictures that come in several palettes have these in files of their own: "night-sky" is the "sky" of
// assets/palettes/night.json. Nothing for a name that isn't there.
const std::string* PaletteColor(std::string_view name);
}
