#include "shooting/behaviours/bubble_grid_adjuster.h"

#include "engine/scene/scene_object.h"
#include "grid/bubble_grid_utils.h"

#include <fmt/format.h>

#include <stdexcept>

namespace velmora
{
Vec2Int BubbleGridAdjuster::Adjust(IBubbleView& view, AimingMode aimingMode) const
{
    auto fail = [&](std::string_view what, std::string_view value, const std::string& is)
    {
        throw std::runtime_error(
            fmt::format("{} {}, {}=\"{}\", aimingMode=\"{}\"", ErrorMessage, what, value, is, EnumName(aimingMode)));
    };
    auto& object = view.Object();
    auto place = _gridSnapper.AdjustToGrid(object.Position(), aimingMode);
    if (!place)
        fail("snap position not found", "localPosition",
             fmt::format("({:.2f}, {:.2f})", object.LocalPosition().x, object.LocalPosition().y));

    object.SetPosition(*place);
    auto cell = _bubbleDynamicUtils.GridCoordinatesFromLocalPosition(object.LocalPosition());
    bool isTaken = _bubbleViewsRepository.GetTop(cell);
    if (aimingMode == AimingMode::ToFreePlace && isTaken)
        fail("coordinate is not empty", "coordinate", BubbleGridUtils::IdFromGridCoordinates(cell));
    if (aimingMode == AimingMode::ToBubble && !isTaken)
        fail("coordinate should contains bubble", "coordinate", BubbleGridUtils::IdFromGridCoordinates(cell));
    return cell;
}
}
