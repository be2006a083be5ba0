/*
 * Declares the listener that turns grid events into type totals in the level model.
 */
#pragma once

#include "engine/container/lifecycle.h"
#include "grid/views/bubble_views_repository.h"
#include "level/session/bubble_level_model.h"
#include "level/session/i_bubble_level_controller.h"

namespace velmora
{
// Keeps count of what is on the grid.
class GridItemTypeChangedController : public ILevelInitializable
{
public:
    GridItemTypeChangedController(BubbleViewsRepository& views, BubbleLevelModel& level)
        : _views(views)
        , _level(level)
    {
    }

    // Meant to run once per level: a second run would count the bubbles already present again.
    void InitializeLevel() override;

private:
    void OnBubbleAdded(IBubbleView& view);
    void OnBubbleRemoved(IBubbleView& view);
    void OnGridItemTypeChanged(GridItemType previous, GridItemType current);

    // Both are only referenced, so they must outlive this object.
    BubbleViewsRepository& _views;
    BubbleLevelModel& _level;
};
}
