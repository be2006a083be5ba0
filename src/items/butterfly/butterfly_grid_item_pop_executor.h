#pragma once

#include "actions/bubble_action_executor.h"
#include "grid/bubble_level.h"
#include "grid/grid_item_types.h"
#include "grid/views/bubble_views_repository.h"
#include "items/butterfly/butterfly_view.h"

namespace velmora
{
// Sets a butterfly free for each cell that the bubble shoots at. It flutters until the pop there begins, flies there,
// and what it reaches pops.
class ButterflyGridItemPopExecutor : public IGridItemPopExecutor
{
public:
    ButterflyGridItemPopExecutor(const BubbleViewsRepository& views, const ButterflyView::Factory& factory,
                                 const IBubbleDynamicUtils& positions, const BubbleLevel& level)
        : _bubbleViewsRepository(views)
        , _factory(factory)
        , _positions(positions)
        , _level(level)
    {
    }
    // Each once for each butterfly, and none without the one before.
    Event<GridItemType> Released;
    Event<GridItemType> StartFly;
    Event<GridItemType> Collected;

    bool IsSupportedType(GridItemType type) const override { return GridItemTypes::ColorButterflies.Contains(type); }
    Task<> ExecuteAsync(GridItemId id, ExecutionContext context,
                        std::function<void()> syncPartOfGridItemCompleted) override;

private:
    Task<> FlyAsync(ExecutionContext context, Vec2Int target, GridItem bubble, Vec2 position);

    const BubbleViewsRepository& _bubbleViewsRepository;
    const ButterflyView::Factory& _factory;
    const IBubbleDynamicUtils& _positions;
    const BubbleLevel& _level;
};
}
