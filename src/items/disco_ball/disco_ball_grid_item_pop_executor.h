#pragma once

#include "actions/bubble_action_executor.h"
#include "grid/bubble_level.h"
#include "grid/views/bubble_views_repository.h"
#include "items/disco_ball/disco_ball_view.h"

namespace velmora
{
class TargetHold;

// The disco ball lights up and sends a beam at every bubble of its colour, the nearest first. When all are hit, they
// pop together, and the ball with them.
class DiscoBallGridItemPopExecutor : public IGridItemPopExecutor
{
public:
    DiscoBallGridItemPopExecutor(const BubbleViewsRepository& views, const BubbleLevel& level)
        : _bubbleViewsRepository(views)
        , _level(level)
    {
    }
    Event<GridItemType> Released;  // a ball lights up
    Event<GridItemType> StartFly;  // a beam
    Event<GridItemType> Collected; // the ball's beams are over, in whatever way

    bool IsSupportedType(GridItemType type) const override { return type == GridItemType::ThreeButterfly; }
    Task<> ExecuteAsync(GridItemId id, ExecutionContext context,
                        std::function<void()> syncPartOfGridItemCompleted) override;

private:
    struct Show;
    std::vector<Vec2Int> FindTargets(GridItemId id, const BubbleActionsExecutionContext& context) const;
    Task<> BeamAsync(std::shared_ptr<Show> show, TargetHold* hold, int index, CancellationToken token);

    const BubbleViewsRepository& _bubbleViewsRepository;
    const BubbleLevel& _level;
};
}
