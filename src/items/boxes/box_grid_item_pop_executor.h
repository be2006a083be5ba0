#pragma once

#include "actions/bubble_action_executor.h"
#include "grid/grid_item_types.h"
#include "grid/views/bubble_views_repository.h"

namespace velmora
{
// Opens a closed box, and nobody touches what is in it until it can be seen; breaks an open one.
class BoxGridItemPopExecutor : public IGridItemPopExecutor
{
public:
    explicit BoxGridItemPopExecutor(const BubbleViewsRepository& views)
        : _bubbleViewsRepository(views)
    {
    }
    bool IsSupportedType(GridItemType type) const override { return GridItemTypes::Boxes.Contains(type); }
    Task<> ExecuteAsync(GridItemId id, ExecutionContext context,
                        std::function<void()> syncPartOfGridItemCompleted) override;

private:
    GridItemIdList GetHeldItems(const IBubbleView& box) const;

    const BubbleViewsRepository& _bubbleViewsRepository;
};
}
