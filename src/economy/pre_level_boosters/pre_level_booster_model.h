#pragma once

#include "economy/goods/goods_type.h"
#include "engine/base/ordered_map.h"

namespace velmora
{
// What the player has chosen to begin the next level with, and what served in the present one.
class PreLevelBoosterModel
{
public:
    OrderedSet<PreLevelBooster> SelectedPreLevelBoosters;
    OrderedSet<PreLevelBooster> UsedPreLevelBoosters;
    // Without it the chosen ones cost nothing and serve level after level.
    bool SpendAndDisableBoostersOnUse = true;
};
}
