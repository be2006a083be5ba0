#pragma once

#include "grid/bubbles_game_field_repository.h"
#include "grid/dynamic_bubble_game_settings.h"
#include "tools/bots/aiming/aim_target_finder.h"

#include <functional>

namespace velmora
{
// Puts each bubble of the shooter into each cell that it can reach, and gives back the shot with the highest score. Of
// equals the first one wins, and without a score above 0 there is none. `score` finds the bubble on the field.
std::optional<AutomatedTestLevelTargetVo> FindBestShot(BubblesGameFieldRepository& field,
                                                       const std::vector<GridItemType>& shooterTypes,
                                                       const Edges& edges, const IDynamicBubbleGameSettings& sizes,
                                                       const std::function<int(GridItemId probe)>& score);
}
