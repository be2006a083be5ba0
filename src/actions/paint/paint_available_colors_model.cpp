/*
 * Keeps the paint's colour among those still available. SetCurrentColors replaces the list and, if
 * the current colour has dropped out, goes on through PickNextColor to SetCurrentColor, which
 * raises ColorChanged.
 */
#include "actions/paint/paint_available_colors_model.h"

#include "actions/paint/paint_colors_util.h"
#include "engine/base/ordered_map.h"
#include "grid/grid_item_types.h"

#include <algorithm>
#include <fmt/ranges.h>
#include <ranges>
#include <stdexcept>

namespace velmora
{
void PaintAvailableColorsModel::SetCurrentColor(GridItemType color)
{
    // Set before the event, so that listeners read the new colour. The event comes even when the
    // colour is the same.
    _currentColor = color;
    ColorChanged();
}

void PaintAvailableColorsModel::SetCurrentColors(std::vector<GridItemType> availableColors)
{
    if (!std::ranges::all_of(availableColors, [](auto type) { return GridItemTypes::Colors.Contains(type); }))
        throw std::invalid_argument("PaintAvailableColorsModel should only have color items");
    // Pink isn't in the round that PickNextColor follows, so a list of pink alone would never end
    // its loop.
    std::erase(availableColors, GridItemType::Pink); // there is no pink paint
    _colors = std::move(availableColors);
    if (!_colors.empty() && std::ranges::count(_colors, _currentColor) == 0)
        PickNextColor();
}

void PaintAvailableColorsModel::PickNextColor()
{
    if (_colors.empty())
        return;
    if (OrderedSet(_colors).size() != std::ssize(_colors))
        throw std::invalid_argument(
            fmt::format("PaintAvailableColorsModel  has duplicated colors `{}`.",
                        fmt::join(_colors | std::views::transform(EnumName<GridItemType>), ",")));
    // From yellow, with blue and green available, it passes red and stops at green. A sole colour
    // comes round to itself.
    auto next = _currentColor;
    do
        next = PaintColorsUtil::GetNextGridItemTypeColor(next);
    while (std::ranges::count(_colors, next) == 0);
    SetCurrentColor(next);
}
}
