#pragma once

#include "game.h"

#include <cstdint>

namespace velmora
{
// Where a shot has to end.
enum class AimingMode : std::int32_t
{
    ToBubble = 0,   // on a bubble of the grid, as boosters do
    ToFreePlace = 1 // in a free cell beside bubbles
};
}
