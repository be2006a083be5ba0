#pragma once

#include "engine/base/math.h"
#include "game.h"
#include "grid/dynamic_bubble_game_settings.h"
#include "grid/i_bubble_level_vo.h"

#include <string_view>

namespace velmora
{
// Where the cells of a level's grid are, on the screen and in the grid's own space, and which cells belong to it.
class IBubbleDynamicUtils
{
public:
    virtual ~IBubbleDynamicUtils() = default;

    virtual Vec2Int GridFromWorldPosition(Vec2 position) const = 0;
    virtual Vec2 WorldFromGridPosition(Vec2Int coordinate) const = 0;
    // Of the centre of cell 0_0, and of the top of row 0 above the row's centres.
    virtual float LeftEdge() const = 0;
    virtual float TopEdge() const = 0;

    // Any row at or below the top counts. `outOfBounds` widens the grid by so many cells to the left and right and
    // so many rows at the top.
    virtual bool IsGridId(std::string_view id) const = 0;
    virtual bool IsGridCoordinate(Vec2Int coordinate, Vec2Int outOfBounds = {}) const = 0;

    virtual Vec2 LocalPositionFromGridCoordinates(Vec2Int coordinate) const = 0;
    // The cell whose centre is nearest, on the grid or not.
    virtual Vec2Int GridCoordinatesFromLocalPosition(Vec2 position) const = 0;
};

// Where the level's bubbles hang: the place on screen that the grid scrolls with.
class IBubbleContainer
{
public:
    virtual ~IBubbleContainer() = default;
    virtual Matrix LocalToWorld() const = 0;
};

class BubbleDynamicUtils : public IBubbleDynamicUtils
{
public:
    BubbleDynamicUtils(const IBubbleContainer& container, const IDynamicBubbleGameSettings& settings,
                       const IBubbleLevelVo& level)
        : _container(container)
        , _settings(settings)
        , _level(level)
    {
    }

    Vec2Int GridFromWorldPosition(Vec2 position) const override;
    Vec2 WorldFromGridPosition(Vec2Int coordinate) const override;
    float LeftEdge() const override;
    float TopEdge() const override;
    bool IsGridId(std::string_view id) const override;
    bool IsGridCoordinate(Vec2Int coordinate, Vec2Int outOfBounds) const override;
    Vec2 LocalPositionFromGridCoordinates(Vec2Int coordinate) const override;
    Vec2Int GridCoordinatesFromLocalPosition(Vec2 position) const override;

private:
    const IBubbleContainer& _container;
    const IDynamicBubbleGameSettings& _settings;
    const IBubbleLevelVo& _level;
};
}
