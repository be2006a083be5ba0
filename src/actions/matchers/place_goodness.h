#pragma once

#include "actions/bubbles_actions_analyze_context.h"
#include "actions/destroyable_bubbles_config.h"

#include <functional>

namespace velmora
{
// How good a new place is for an item that has to move: 1 where something beside it matches, -1 elsewhere. `field`
// shows what the item sees of the context's field.
std::function<float(Vec2Int)> GetPlaceGoodness(GridItemType type, const BubblesActionsAnalyzeContext& context,
                                               const BubblesGameFieldRepository& field,
                                               const DestroyableBubblesConfig& destroyable);
}
