#pragma once

#include "grid/bubbles_game_field_repository.h"
#include "level/search/root_navigator.h"

#include <vector>

namespace velmora
{
// Finds what comes loose when items go: every group that no longer hangs together with the row under the ceiling or
// with a snowflake.
class FallingBubblesChecker
{
public:
    FallingBubblesChecker(const IBubbleLevelVo& level, const IBubbleDynamicUtils& positions)
        : _positions(positions)
        , _navigator(level, positions)
    {
    }

    // For each group the emptied cells that held it, and its cells. Good until the next call.
    const std::vector<RootNavigator::Group>& GetFallingGridItemIds(const BubblesGameFieldRepository& field,
                                                                   const GridItemIdSet& destroyableGridItemIds);

private:
    const IBubbleDynamicUtils& _positions;
    RootNavigator _navigator;
    RootMap _rootMap; // kept for its memory only
};
}
