#pragma once

#include "shooting/queue/grid_item_generator.h"

#include <vector>

namespace velmora
{
// The shooter gets what the test says, one after the other, and then always the same, if anything.
struct ListedGenerator : IGridItemGenerator
{
    std::vector<GridItemType> Types;
    std::optional<GridItemType> Then;
    std::optional<GridItem> Generate() override
    {
        if (Types.empty())
            return Then ? std::optional(NewGridItem(*Then)) : std::nullopt;
        auto type = Types.front();
        Types.erase(Types.begin());
        return NewGridItem(type);
    }
};
}
