/*
 * Declares the pop executor for the chain types, which the chains installer binds as an
 * IGridItemPopExecutor. The views lead to the chain and its cell, the pool lends the effect, and
 * the positions say where shaken items come to rest.
 */
#pragma once

#include "actions/bubble_action_executor.h"
#include "grid/bubble_dynamic_utils.h"
#include "grid/grid_item_types.h"
#include "grid/pop_effects/pop_effect_pool.h"
#include "grid/views/bubble_views_repository.h"

namespace velmora
{
// A chain breaks, and what it was around gets a jerk.
class ChainGridItemPopExecutor : public IGridItemPopExecutor
{
public:
    // The three services are kept as references and not owned, so they have to outlive the
    // executor and any pop still running.
    ChainGridItemPopExecutor(const BubbleViewsRepository& views, PopEffectPool& popEffectPool,
                             const IBubbleDynamicUtils& positions)
        : _bubbleViewsRepository(views)
        , _popEffectPool(popEffectPool)
        , _positions(positions)
    {
    }
    bool IsSupportedType(GridItemType type) const override { return GridItemTypes::Chains.Contains(type); }
    Task<> ExecuteAsync(GridItemId id, ExecutionContext context,
                        std::function<void()> syncPartOfGridItemCompleted) override;

private:
    const BubbleViewsRepository& _bubbleViewsRepository;
    PopEffectPool& _popEffectPool;
    const IBubbleDynamicUtils& _positions;
};
}
