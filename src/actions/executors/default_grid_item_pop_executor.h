/*
 * Declares the pop that fits items of every type. It takes an effect for the view from the pool
 * and finds the view by id in the repository.
 */
#pragma once

#include "actions/bubble_action_executor.h"
#include "grid/pop_effects/pop_effect_pool.h"
#include "grid/views/bubble_views_repository.h"

namespace velmora
{
// The pop of ordinary bubbles: their effect begins, and after its important part they are gone.
class DefaultGridItemPopExecutor : public IDefaultGridItemPopExecutor
{
public:
    DefaultGridItemPopExecutor(const BubbleViewsRepository& views, PopEffectPool& popEffectPool)
        : _bubbleViewsRepository(views)
        , _popEffectPool(popEffectPool)
    {
    }

    // Accepts every type, so in a search that takes the first match it would hide any executor
    // listed after it.
    bool IsSupportedType(GridItemType) const override { return true; }
    Task<> ExecuteAsync(GridItemId id, ExecutionContext context,
                        std::function<void()> syncPartOfGridItemCompleted) override;
    Task<> ExecuteAsync(GridItemId id, CancellationToken token) override;

private:
    // Both are references, so the repository and the pool must outlive this executor.
    const BubbleViewsRepository& _bubbleViewsRepository;
    PopEffectPool& _popEffectPool;
};
}
