#include "items/poison/poison_add_grid_item_executor.h"

#include "grid/views/i_bubble_view.h"
#include "items/poison/poison_view.h"

namespace velmora
{
Task<> PoisonAddGridItemExecutor::ExecuteAsync(IBubbleView& view, ExecutionContext,
                                               std::function<void()> gridItemExecutionCompleted, std::function<void()>)
{
    co_await view.Object().GetInChildren<PoisonView>(true)->AppearAsync(_rat->HandThrowPosition());
    gridItemExecutionCompleted();
}
}
