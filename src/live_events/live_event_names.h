#pragma once

#include "game.h"

#include <cstdint>

namespace velmora
{
// How events are called where they are reported.
enum class LiveEventNames : std::int32_t
{
    Collection = 0,
    RevUzaz = 1, // the race
    VezeCrush = 2,
    Tournaments = 3,
    AlbumCollection = 4
};

enum class LiveEventStates : std::int32_t
{
    Joined = 0,
    Finished = 1
};
}
