#pragma once

#include "engine/events/event.h"
#include "grid/grid_item_type.h"

#include <vector>

namespace velmora
{
// The colour that the paint in a level has at the moment, and those that it may take: what can still be seen.
class PaintAvailableColorsModel
{
public:
    Event<> ColorChanged;

    // Empty until there was a colour to take.
    GridItemType CurrentColor() const { return _currentColor; }
    void SetCurrentColor(GridItemType color);

    const std::vector<GridItemType>& Colors() const { return _colors; }
    // Plain colours. When the paint's own isn't among them, it takes the next that is.
    void SetCurrentColors(std::vector<GridItemType> availableColors);

    // Stays as it is when there is none.
    void PickNextColor();

private:
    GridItemType _currentColor = GridItemType::Empty;
    std::vector<GridItemType> _colors;
};
}
