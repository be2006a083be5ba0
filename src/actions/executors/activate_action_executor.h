#pragma once

#include "actions/bubble_action_executor.h"
#include "engine/events/event.h"
#include "grid/views/bubble_views_repository.h"

namespace velmora
{
// Items that do something of their own. What they are about to change waits until they have done it.
class ActivateActionExecutor : public IBubbleActionExecutor
{
public:
    explicit ActivateActionExecutor(const BubbleViewsRepository& views)
        : _bubbleViewsRepository(views)
    {
    }
    Event<GridItemType> ActivatingGridItemType;

    BubbleActionType ActionType() const override { return BubbleActionType::ActivateGridItem; }
    int Order() const override { return 0; }
    Task<> ExecuteAsync(std::shared_ptr<BubblesActionVo> action, ExecutionContext context) override;

private:
    Task<> PlayAsync(GridItemId id, ExecutionContext context);
    Task<> ActivateAsync(GridItemId id, ExecutionContext context);

    const BubbleViewsRepository& _bubbleViewsRepository;
};
}
