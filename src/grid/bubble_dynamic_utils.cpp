/*
 * Converts between world positions, positions inside the container and cells of the grid. World
 * positions pass through the container's matrix, so results follow its scrolling. LeftEdge and
 * TopEdge anchor both directions, which therefore have to change together.
 */
#include "grid/bubble_dynamic_utils.h"

#include "grid/bubble_grid_utils.h"

#include <algorithm>
#include <limits>

namespace velmora
{
namespace
{
// A position far off, or not a number, has a cell too: the last one that fits.
int Truncated(float value)
{
    constexpr float Limit = 1e9f;
    // NaN fails the comparison and becomes -Limit. Beyond 1e9 an int still has room for the few
    // cells the search adds.
    return value > -Limit ? static_cast<int>(std::min(value, Limit)) : static_cast<int>(-Limit);
}
}

Vec2Int BubbleDynamicUtils::GridFromWorldPosition(Vec2 position) const
{
    return GridCoordinatesFromLocalPosition(_container.LocalToWorld().Inverse().Point(position));
}

// The container is neither turned nor scaled.
Vec2 BubbleDynamicUtils::WorldFromGridPosition(Vec2Int coordinate) const
{
    auto container = _container.LocalToWorld();
    return LocalPositionFromGridCoordinates(coordinate) + Vec2{container.x, container.y};
}

float BubbleDynamicUtils::LeftEdge() const
{
    float radius = _settings.BubbleRadius();
    // Centres the rows around x = 0. With radius 0.5, size 1 and 11 bubbles in row 0 this is -5;
    // if all rows are equally wide, the shift of the odd ones counts too, and it is -5.25.
    return radius - (_level.GetRowWidth(0) + (_level.AllRowsHasSameWidth() ? 0.5f : 0)) * radius;
}

float BubbleDynamicUtils::TopEdge() const
{
    return _settings.BubbleRadius();
}

bool BubbleDynamicUtils::IsGridId(std::string_view id) const
{
    auto cell = BubbleGridUtils::TryGridCoordinate(id);
    // Without the test for a minus, "-0_3" would pass as cell 0_3.
    return cell && !id.contains('-') && IsGridCoordinate(*cell, {});
}

bool BubbleDynamicUtils::IsGridCoordinate(Vec2Int coordinate, Vec2Int outOfBounds) const
{
    return coordinate.x >= -outOfBounds.x && coordinate.y >= -outOfBounds.y &&
           coordinate.x < outOfBounds.x + _level.GetRowWidth(coordinate.y);
}

Vec2 BubbleDynamicUtils::LocalPositionFromGridCoordinates(Vec2Int coordinate) const
{
    // -1 % 2 is -1, so comparing with 0 shifts negative odd rows too.
    float shift = coordinate.y % 2 != 0 ? _settings.BubbleRadius() : 0;
    return {LeftEdge() + _settings.BubbleSize() * coordinate.x + shift,
            -_settings.BubbleRowHeight() * coordinate.y - TopEdge()};
}

Vec2Int BubbleDynamicUtils::GridCoordinatesFromLocalPosition(Vec2 position) const
{
    // The corner of the 3 rows of 4 cells compared below. With radius 0.5 and size 1, the centre
    // of 5_2 gives 4.5 and 2, so the scan starts at 4_1.
    Vec2Int first{Truncated((position.x - LeftEdge() - _settings.BubbleRadius()) / _settings.BubbleSize()),
                  Truncated((-position.y - TopEdge()) / _settings.BubbleRowHeight()) - 1};
    Vec2Int nearest = first;
    float best = std::numeric_limits<float>::max();
    for (int y = first.y; y <= first.y + 2; y++)
        for (int x = first.x; x <= first.x + 3; x++)
        {
            float distance = (LocalPositionFromGridCoordinates({x, y}) - position).SquaredLength();
            if (distance < best)
            {
                best = distance;
                nearest = {x, y};
            }
        }
    return nearest;
}
}
