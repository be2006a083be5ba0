/*
 * Declares the executor that pops collectible items and sends them to the goal. It keeps no state
 * of its own between pops: views, effects, flights and settings are borrowed by reference and must
 * outlive it and its running pops.
 */
#pragma once

#include "actions/bubble_action_executor.h"
#include "engine/container/container.h"
#include "grid/pop_effects/pop_effect_pool.h"
#include "grid/views/bubble_views_repository.h"
#include "items/collectables/collectable_controller.h"
#include "level/session/collect_bubbles_config.h"
#include "level/session/i_collect_bubbles_level_goal_presenter.h"

namespace velmora
{
// What is to be collected flies to the goal instead of bursting.
class CollectGridItemPopExecutor : public IGridItemPopExecutor
{
public:
    CollectGridItemPopExecutor(const BubbleViewsRepository& views, Lazy<ICollectBubblesLevelGoalPresenter> goal,
                               CollectableController& collectableController, PopEffectPool& popEffectPool,
                               const CollectableSettings& settings)
        : _bubbleViewsRepository(views)
        , _goal(std::move(goal))
        , _collectableController(collectableController)
        , _popEffectPool(popEffectPool)
        , _settings(settings)
    {
    }
    // Follows the goal config's own rule instead of a list kept here, so a new collectible type
    // needs no change in this class.
    bool IsSupportedType(GridItemType type) const override { return CollectBubblesConfig::IsCollectible(type); }
    Task<> ExecuteAsync(GridItemId id, ExecutionContext context,
                        std::function<void()> syncPartOfGridItemCompleted) override;

private:
    const BubbleViewsRepository& _bubbleViewsRepository;
    // The constructor just stores it; ExecuteAsync first dereferences it once the burst is over.
    Lazy<ICollectBubblesLevelGoalPresenter> _goal;
    CollectableController& _collectableController;
    PopEffectPool& _popEffectPool;
    const CollectableSettings& _settings;
};
}
