/*
 * Lets new poison fly in from the rat's hand and reports the item as completed once it has
 * arrived.
 */
#include "items/poison/poison_add_grid_item_executor.h"

#include "grid/views/i_bubble_view.h"
#include "items/grid_items_installer.h"
#include "items/poison/poison_view.h"

namespace velmora
{
namespace
{
void InstallPoison(Container& container)
{
    container.Bind<PoisonAddGridItemExecutor>().As<IAddGridItemExecutor>();
}
const RegisterItem PoisonRegistered("poison", InstallPoison);
}

Task<> PoisonAddGridItemExecutor::ExecuteAsync(IBubbleView& view, ExecutionContext,
                                               std::function<void()> gridItemExecutionCompleted, std::function<void()>)
{
    if (auto* rat = _rat.TryGet())
        co_await view.Object().GetInChildren<PoisonView>(true)->AppearAsync(rat->HandThrowPosition());
    // Reached without a rat as well, and then at once, so the addition never stays open.
    gridItemExecutionCompleted();
}
}
