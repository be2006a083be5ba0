/*
 * Two executors for potion pops, each picked by the item type that it supports. Besides the pop
 * itself, each has an effect outside the grid, on the rat or on the water. They hold references to
 * services that they don't own, which must outlive them and the pops still running.
 */
#pragma once

#include "actions/bubble_action_executor.h"
#include "engine/container/container.h"
#include "grid/views/bubble_views_repository.h"
#include "level/characters/i_rat_controller.h"
#include "level/session/i_water_controller.h"

namespace velmora
{
// A frost potion throws its cheese to the rat.
class FrostPotionGridItemPopExecutor : public IGridItemPopExecutor
{
public:
    FrostPotionGridItemPopExecutor(const BubbleViewsRepository& views, Lazy<IRatController> rat)
        : _bubbleViewsRepository(views)
        , _rat(std::move(rat))
    {
    }
    bool IsSupportedType(GridItemType type) const override { return type == GridItemType::FrostPotion; }
    Task<> ExecuteAsync(GridItemId id, ExecutionContext context,
                        std::function<void()> syncPartOfGridItemCompleted) override;

private:
    const BubbleViewsRepository& _bubbleViewsRepository;
    // Used only once a pop runs, first for the point to throw at.
    Lazy<IRatController> _rat;
};

// A sink potion lets the water go down. Levels with rising water bind it.
class SinkPotionPopExecutor : public IGridItemPopExecutor
{
public:
    SinkPotionPopExecutor(IWaterController& water, IDefaultGridItemPopExecutor& defaultGridItemPopExecutor)
        : _water(water)
        , _defaultGridItemPopExecutor(defaultGridItemPopExecutor)
    {
    }
    bool IsSupportedType(GridItemType type) const override { return type == GridItemType::SinkPotion; }
    Task<> ExecuteAsync(GridItemId id, ExecutionContext context,
                        std::function<void()> syncPartOfGridItemCompleted) override;

private:
    IWaterController& _water;
    // Does the actual pop; the sink potion adds only what concerns the water.
    IDefaultGridItemPopExecutor& _defaultGridItemPopExecutor;
};
}
