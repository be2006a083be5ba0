/*
 * Pops rockets by flying them off: the direction comes from the item's type, the cells from the
 * line helper, and the pops along the way are released as the rocket passes. What belongs to a
 * single pop lives in ExecuteAsync; the members are only references to shared services.
 */
#pragma once

#include "actions/bubble_action_executor.h"
#include "actions/matchers/directional_blast_matcher.h"
#include "engine/events/signal_bus.h"
#include "grid/hexagonal_direction_helper.h"
#include "grid/views/bubble_views_repository.h"

namespace velmora
{
// A rocket ignites and flies off the way it points. What is in its way pops when it comes by.
class RocketGridItemPopExecutor : public IGridItemPopExecutor
{
public:
    RocketGridItemPopExecutor(const BubbleViewsRepository& views, const HexagonalDirectionHelper& lines,
                              const DirectionConfig& directions, SignalBus& signalBus)
        : _bubbleViewsRepository(views)
        , _lines(lines)
        , _directions(directions)
        , _signalBus(signalBus)
    {
    }
    // A set of types, as the type also decides the direction.
    bool IsSupportedType(GridItemType type) const override { return GridItemTypes::Rockets.Contains(type); }
    Task<> ExecuteAsync(GridItemId id, ExecutionContext context,
                        std::function<void()> syncPartOfGridItemCompleted) override;

private:
    const BubbleViewsRepository& _bubbleViewsRepository;
    const HexagonalDirectionHelper& _lines;
    const DirectionConfig& _directions;
    SignalBus& _signalBus;
};
}
