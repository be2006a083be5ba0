#pragma once

#include "engine/base/math.h"

#include <optional>
#include <string_view>

namespace engine
{
// "#rrggbb", "#rrggbbaa" or "$name" for a colour of the palette; nothing for any other text.
std::optional<Color> ParseColor(std::string_view text);
}
