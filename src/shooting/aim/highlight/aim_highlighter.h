#pragma once

#include "engine/base/math.h"
#include "grid/grid_item_type.h"

#include <vector>

namespace velmora
{
// Knows which cells a shot with one kind of bubble would change.
class IAimHighlighter
{
public:
    virtual ~IAimHighlighter() = default;

    virtual bool IsStrategyForType(GridItemType type) const = 0;
    virtual void SetShooterBubbleType(GridItemType type) = 0;
    // If the shot came to hang in this cell.
    virtual std::vector<Vec2Int> GetHighlightGridPositions(Vec2Int snapPosition) = 0;
};

class IAimHighlighterProvider
{
public:
    virtual ~IAimHighlighterProvider() = default;

    // For the bubble that is in front. It is an error when there is none for it, or more than one.
    virtual IAimHighlighter& GetAimHighlighter() = 0;
    virtual GridItemType CurrentGridItemType() const = 0;
};
}
