#pragma once

#include "game.h"

#include <algorithm>
#include <cstdint>
#include <limits>

namespace velmora
{
// What a counter of goods shows of an amount. Prices and rewards come from tables: an absurd one fills the counter and
// turns nobody's riches into debts.
constexpr int AsBalance(std::int64_t amount)
{
    using Limits = std::numeric_limits<int>;
    return static_cast<int>(std::clamp<std::int64_t>(amount, Limits::min(), Limits::max()));
}
}
