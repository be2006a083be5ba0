#pragma once

#include "foundation/values/reactive_property.h"

namespace velmora
{
// How often the player has got more moves in this level after running out, and how many.
struct OutOfMovesModel
{
    ReactiveProperty<int> AttemptNumberFromAds;
    ReactiveProperty<int> AddedMovesCountFromAds;
    ReactiveProperty<int> AddedMovesCount;
    ReactiveProperty<int> AttemptNumber;
};
}
