/*
 * Declares the executor that pops eggs. It keeps no state between pops: each one looks up its view
 * by id in the borrowed repository, which must outlive the executor.
 */
#pragma once

#include "actions/bubble_action_executor.h"
#include "grid/views/bubble_views_repository.h"

namespace velmora
{
// Nobody waits for the egg's shell to fall apart.
class EggGridItemPopExecutor : public IGridItemPopExecutor
{
public:
    explicit EggGridItemPopExecutor(const BubbleViewsRepository& views)
        : _bubbleViewsRepository(views)
    {
    }
    bool IsSupportedType(GridItemType type) const override { return type == GridItemType::Egg; }
    Task<> ExecuteAsync(GridItemId id, ExecutionContext context,
                        std::function<void()> syncPartOfGridItemCompleted) override;

private:
    const BubbleViewsRepository& _bubbleViewsRepository;
};
}
