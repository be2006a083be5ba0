/*
 * Declares the two executors that the ice installer binds: one for ice items that pop, one for
 * those that are added. Both find views through the shared repository, and both work on the cell
 * rather than on a single item, since half and full ice lie in the same one.
 */
#pragma once

#include "actions/bubble_action_executor.h"
#include "actions/destroyable_bubbles_config.h"
#include "engine/events/signal_bus.h"
#include "grid/grid_item_types.h"
#include "grid/views/bubble_views_repository.h"
#include "level/characters/i_rat_controller.h"

namespace velmora
{
// A forward declaration is enough, as this header only names the view as a return type by
// reference.
class IceBlockerGridItemView;

// A layer of ice breaks, or all of it when nothing in its cell stays.
class IceGridItemPopExecutor : public IGridItemPopExecutor
{
public:
    IceGridItemPopExecutor(const BubbleViewsRepository& views, const DestroyableBubblesConfig& destroyable,
                           SignalBus& signalBus)
        : _bubbleViewsRepository(views)
        , _destroyable(destroyable)
        , _signalBus(signalBus)
    {
    }
    bool IsSupportedType(GridItemType type) const override { return GridItemTypes::IceBlockers.Contains(type); }
    Task<> ExecuteAsync(GridItemId id, ExecutionContext context,
                        std::function<void()> syncPartOfGridItemCompleted) override;

private:
    // A single item of the cell that stays is enough for false, be it ice or not.
    bool IsAllOfCellPopping(GridItemId id, const BubbleActionsExecutionContext& context) const;

    // Borrowed like the other references here: they have to outlive the executor.
    const BubbleViewsRepository& _bubbleViewsRepository;
    const DestroyableBubblesConfig& _destroyable;
    SignalBus& _signalBus;
};

// New ice grows while the rat blows its gum, or by itself where there is no rat.
class IceAddGridItemExecutor : public IAddGridItemExecutor
{
public:
    IceAddGridItemExecutor(const BubbleViewsRepository& views, Lazy<IRatController> rat)
        : _bubbleViewsRepository(views)
        , _rat(std::move(rat))
    {
    }
    const GridItemTypeSet& SupportedGridItemTypes() const override { return GridItemTypes::IceBlockers; }
    Task<> ExecuteAsync(IBubbleView& view, ExecutionContext context, std::function<void()> gridItemExecutionCompleted,
                        std::function<void()> syncPartOfGridItemCompleted) override;

private:
    // Expects the id of an item that is in the repository, and throws if its cell holds no half
    // ice.
    IceBlockerGridItemView& FindHalfIce(const IBubbleView& fullIce) const;

    const BubbleViewsRepository& _bubbleViewsRepository;
    // Asked for at each execution, and may give no rat.
    Lazy<IRatController> _rat;
};
}
