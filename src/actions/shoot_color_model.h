#pragma once

#include "grid/grid_item_types.h"

namespace velmora
{
// The colour that a disco ball shoots at, for the show that it makes of it.
class ShootColorModel
{
public:
    GridItemType Color() const { return _color; }
    // Only plain colours are taken on.
    void SetColor(GridItemType color)
    {
        if (GridItemTypes::Colors.Contains(color))
            _color = color;
    }

private:
    GridItemType _color = GridItemType::Blue;
};
}
