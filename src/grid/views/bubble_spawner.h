#pragma once

#include "grid/bubble_level.h"
#include "grid/bubbles_game_field_repository.h"
#include "grid/i_bubble_level_vo.h"
#include "grid/views/bubble_creator.h"
#include "grid/views/bubble_views_repository.h"

namespace velmora
{
// Hangs a bubble at its cell's place, its layers one over the other.
class BubbleViewsContainerPresenter
{
public:
    BubbleViewsContainerPresenter(IBubbleDynamicUtils& positions, BubbleLevel& level)
        : _positions(positions)
        , _level(level)
    {
    }
    void Add(IBubbleView& view, Vec2Int coordinate);

private:
    IBubbleDynamicUtils& _positions;
    BubbleLevel& _level;
};

// Makes a bubble and puts it on the grid.
class BubbleSpawner
{
public:
    BubbleSpawner(BubbleViewsRepository& views, BubbleViewsContainerPresenter& container, IBubbleCreator& creator)
        : _views(views)
        , _container(container)
        , _creator(creator)
    {
    }

    IBubbleView& CreateAndPlaceBubble(Vec2Int coordinate, GridItemType type, std::optional<GridItemId> id = {});
    // At a place in the cell's stack, 0 being the bottom.
    IBubbleView& CreateAndInsertBubble(Vec2Int coordinate, GridItemType type, GridItemId id, int index);

private:
    BubbleViewsRepository& _views;
    BubbleViewsContainerPresenter& _container;
    IBubbleCreator& _creator;
};

// Puts the level's starting grid on screen, and the ceiling that holds it.
class BubbleLevelInitialBubblesPlacer
{
public:
    BubbleLevelInitialBubblesPlacer(BubbleSpawner& spawner, const IBubbleLevelVo& level)
        : _spawner(spawner)
        , _level(level)
    {
    }
    void CreateAndPlaceBubbles(const BubblesGameFieldRepository& repository);
    void CreateAndPlaceCeilingBubbles();

private:
    BubbleSpawner& _spawner;
    const IBubbleLevelVo& _level;
};
}
