#pragma once

#include "grid/grid_item.h"

#include <optional>

namespace velmora
{
// Decides on the next bubble for the shooter.
class IGridItemGenerator
{
public:
    virtual ~IGridItemGenerator() = default;
    // Nothing when this one has no say.
    virtual std::optional<GridItem> Generate() = 0;
};

inline GridItem NewGridItem(GridItemType type)
{
    return {GridItemIdFactory::Generate(), type};
}
}
