#pragma once

#include <string>
#include <string_view>

namespace engine
{
// The game's colours by name, from assets/palette.json, as "#rrggbb". Sprites, templates and texts name them as
// "$cream". Nothing for a name that isn't there.
const std::string* PaletteColor(std::string_view name);
}
