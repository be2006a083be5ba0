#pragma once

#include "actions/bubble_action_executor.h"

namespace velmora
{
// The last step of an item that shoots: it is over when all others are done with it. What flies is shown by its pop.
class ProjectileMovementBubbleActionExecutor : public IBubbleActionExecutor
{
public:
    BubbleActionType ActionType() const override { return BubbleActionType::ProjectileMovement; }
    int Order() const override { return 99999; }
    Task<> ExecuteAsync(std::shared_ptr<BubblesActionVo> action, ExecutionContext context) override;

private:
    Task<> PlayAsync(GridItemId id, ExecutionContext context);
};
}
