/*
 * Declares the executor for the impact of a shot, together with its settings. It gets cells and
 * views from the repository, turns cells into local positions and lets the impact helper animate
 * each view.
 */
#pragma once

#include "actions/bubble_action_executor.h"
#include "grid/bubble_dynamic_utils.h"
#include "grid/views/bubble_impact_helper.h"
#include "grid/views/bubble_views_repository.h"

namespace velmora
{
struct TriggerBubblesConfig
{
    // EffectSize is also the radius, in the grid's terms, within which cells are searched for
    // bubbles, so a larger value moves more of them.
    BubbleImpact Impact{.EffectSize = 3, .Divider = 20, .DurationForward = 0.12f, .DurationToPoint = 0.12f};
};

// The shot has hit: the bubbles around it are pushed away and swing back. Nothing waits for that.
class TriggerBubbleActionExecutor : public IBubbleActionExecutor
{
public:
    TriggerBubbleActionExecutor(const BubbleViewsRepository& views, const IBubbleDynamicUtils& positions,
                                BubbleImpactHelper& impact, const TriggerBubblesConfig& config)
        : _bubbleViewsRepository(views)
        , _bubbleDynamicUtils(positions)
        , _bubbleImpactHelper(impact)
        , _config(config)
    {
    }

    BubbleActionType ActionType() const override { return BubbleActionType::Trigger; }
    int Order() const override { return 0; }
    Task<> ExecuteAsync(std::shared_ptr<BubblesActionVo> action, ExecutionContext context) override;

private:
    // Appends to the caller's list, so the wobbles around several items can be awaited together.
    void PushNeighbors(Vec2Int center, CancellationToken token, std::vector<AnyTask>& wobbles) const;

    const BubbleViewsRepository& _bubbleViewsRepository;
    const IBubbleDynamicUtils& _bubbleDynamicUtils;
    BubbleImpactHelper& _bubbleImpactHelper;
    // Not copied, so the config has to live as long as the executor.
    const TriggerBubblesConfig& _config;
};
}
