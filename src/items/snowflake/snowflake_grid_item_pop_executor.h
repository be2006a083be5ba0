/*
 * Pops snowflakes by playing their break effects to the end before the object goes. It needs a
 * view whose object carries a Snowflake and a Collider, and takes no notice of the execution
 * context.
 */
#pragma once

#include "actions/bubble_action_executor.h"
#include "engine/events/signal_bus.h"
#include "grid/views/bubble_views_repository.h"

namespace velmora
{
class SnowflakeGridItemPopExecutor : public IGridItemPopExecutor
{
public:
    SnowflakeGridItemPopExecutor(const BubbleViewsRepository& views, SignalBus& signalBus)
        : _bubbleViewsRepository(views)
        , _signalBus(signalBus)
    {
    }
    bool IsSupportedType(GridItemType type) const override { return type == GridItemType::Snowflake; }
    Task<> ExecuteAsync(GridItemId id, ExecutionContext context,
                        std::function<void()> syncPartOfGridItemCompleted) override;

private:
    const BubbleViewsRepository& _bubbleViewsRepository;
    SignalBus& _signalBus;
};
}
