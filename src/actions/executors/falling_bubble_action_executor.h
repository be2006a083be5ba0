/*
 * Declares the executor for items that drop out of the grid. It finds them through the views
 * repository and leaves their movement to the fall animation.
 */
#pragma once

#include "actions/bubble_action_executor.h"
#include "grid/views/bubble_views_repository.h"
#include "grid/views/i_bubble_fall_animation.h"

namespace velmora
{
// Lets go of what lost its hold. Nobody waits until it has landed.
class FallingBubbleActionExecutor : public IBubbleActionExecutor
{
public:
    FallingBubbleActionExecutor(const BubbleViewsRepository& views, IBubbleFallAnimation& fallAnimation)
        : _bubbleViewsRepository(views)
        , _bubbleFallAnimation(fallAnimation)
    {
    }

    BubbleActionType ActionType() const override { return BubbleActionType::Fall; }
    // Comes after the executors with order 0, such as pops and type changes.
    int Order() const override { return 100; }
    Task<> ExecuteAsync(std::shared_ptr<BubblesActionVo> action, ExecutionContext context) override;

private:
    // Expects ids that share one cell, and handles them in the order of the list.
    Task<> FallAsync(GridItemIdList ids, ExecutionContext context);

    const BubbleViewsRepository& _bubbleViewsRepository;
    IBubbleFallAnimation& _bubbleFallAnimation;
};
}
