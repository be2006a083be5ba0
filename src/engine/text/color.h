#pragma once

#include "engine/base/math.h"

#include <optional>
#include <string_view>

namespace engine
{
// "#rrggbb" or "#rrggbbaa"; nothing for any other text.
std::optional<Color> ParseColor(std::string_view text);
}
