#pragma once

#include "grid/grid_item_type.h"

namespace velmora
{
// The part of a bubble's view that shows the colour of its paint.
class IPaintView
{
public:
    virtual ~IPaintView() = default;
    virtual void ChangeColor(GridItemType color) = 0;
};
}
