/*
 * Brings grid items on screen in three steps: the creator makes the view, the repository records
 * its cell, and the presenter hangs it in the scene. The level's starting items and the ceiling go
 * through the same spawner, so they are recorded like bubbles that come later.
 */
#include "grid/views/bubble_spawner.h"

#include "engine/visuals/sorting_group.h"
#include "grid/grid_item_storage.h"

namespace velmora
{
void BubbleViewsContainerPresenter::Add(IBubbleView& view, Vec2Int coordinate)
{
    SceneObject& object = view.Object();
    // The parent is set before the local position, which counts from it.
    object.SetParent(&_level.BubbleContainer(), false);
    object.SetLocalPosition(_positions.LocalPositionFromGridCoordinates(coordinate));

    int layer = GridItemStorage::GetIndexByType(view.Type());
    for (auto* renderer : object.GetAllInChildren<SpriteRenderer>(true))
    {
        renderer->SetMaskInteraction(Masking::VisibleInside);
        // Adding keeps the order among the template's own parts: with layer 2, parts at 0 and 1 go
        // to 2 and 3. A second Add for the same view would raise them again.
        renderer->SetOrder(renderer->Order() + layer);
    }
    for (auto* group : object.GetAllInChildren<SortingGroup>(true))
        group->SetOrder(group->Order() + layer);
}

IBubbleView& BubbleSpawner::CreateAndPlaceBubble(Vec2Int coordinate, GridItemType type, std::optional<GridItemId> id)
{
    IBubbleView& view = _creator.Create(type, id);
    // The repository throws for an id that already hangs on the grid. It also tells BubbleAdded
    // here, before the view has its parent and place in the scene.
    _views.Add(view, coordinate);
    _container.Add(view, coordinate);
    return view;
}

IBubbleView& BubbleSpawner::CreateAndInsertBubble(Vec2Int coordinate, GridItemType type, GridItemId id, int index)
{
    IBubbleView& view = _creator.Create(type, id);
    _views.Insert(view, coordinate, index);
    _container.Add(view, coordinate);
    return view;
}

void BubbleLevelInitialBubblesPlacer::CreateAndPlaceBubbles(const BubblesGameFieldRepository& repository)
{
    // Items of a cell are placed in their stored order, the first at the bottom. Their ids are
    // passed on, so that a view can be found by the id of its item.
    for (auto& [coordinate, items] : repository.GridItemsPerCoordinateStorage())
        for (const GridItem& item : items)
            _spawner.CreateAndPlaceBubble(coordinate, item.Type, item.Id);
}

void BubbleLevelInitialBubblesPlacer::CreateAndPlaceCeilingBubbles()
{
    // One row above row 0, reaching past the grid at both sides: a width of 10 gives x from -1 to
    // 11, so 13 pieces. Their ids are generated, as no stored item stands behind them.
    for (int x = -1; x <= _level.Width() + 1; x++)
        _spawner.CreateAndPlaceBubble({x, -1}, GridItemType::Ceiling);
}
}
