#pragma once

#include "grid/bubbles_game_field_repository.h"

#include <map>
#include <optional>
#include <vector>

namespace velmora
{
// Swaps the level's colours among each other, so that a replayed level looks different and plays the same. It
// remembers the swap: new bubbles for the shooter go through it too.
class BubbleRecolorer
{
public:
    void RecolorRepository(BubblesGameFieldRepository& repository, const BubblesGameFieldRepository& virtualRepository,
                           const std::vector<GridItemColor>& activeColors);

    // What the type is called in this level; nothing for a type without colour.
    std::optional<GridItemType> TryChangeGridItemType(GridItemType gridItemType) const;

private:
    std::map<GridItemColor, GridItemColor> _mappedColors;
};
}
