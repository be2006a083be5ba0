/*
 * Declares four executors, each of which answers for one item type and runs its pop as a task.
 * What they work with comes in by reference and has to outlive them. They keep no state of their
 * own between two pops; what a single pop needs lives in its coroutine. The column blast alone
 * takes the view repository without const, as it removes its item from it.
 */
#pragma once

#include "actions/bubble_action_executor.h"
#include "engine/base/ordered_map.h"
#include "grid/bubble_dynamic_utils.h"
#include "grid/bubble_level_shake_controller.h"
#include "grid/pop_effects/pop_effect_pool.h"
#include "grid/views/bubble_impact_helper.h"
#include "grid/views/bubble_views_repository.h"
#include "shooting/bubble_shooter_model.h"

namespace velmora
{
// A bomb pops like a bubble, and shakes the field.
class CircleBlastGridItemPopExecutor : public IGridItemPopExecutor
{
public:
    // Leaves the pop itself to the default executor and adds only the shake once that has ended.
    CircleBlastGridItemPopExecutor(IDefaultGridItemPopExecutor& defaultGridItemPopExecutor,
                                   BubbleLevelShakeController& shake)
        : _defaultGridItemPopExecutor(defaultGridItemPopExecutor)
        , _shake(shake)
    {
    }
    bool IsSupportedType(GridItemType type) const override { return type == GridItemType::CircleBlast; }
    Task<> ExecuteAsync(GridItemId id, ExecutionContext context,
                        std::function<void()> syncPartOfGridItemCompleted) override;

private:
    IDefaultGridItemPopExecutor& _defaultGridItemPopExecutor;
    BubbleLevelShakeController& _shake;
};

// A blast that runs along its row to both sides, faster and faster. What it hits pops when it comes by.
class RowBlastPopExecutor : public IGridItemPopExecutor
{
public:
    RowBlastPopExecutor(const BubbleViewsRepository& views, PopEffectPool& popEffectPool)
        : _bubbleViewsRepository(views)
        , _popEffectPool(popEffectPool)
    {
    }
    bool IsSupportedType(GridItemType type) const override { return type == GridItemType::RowBlast; }
    // Locks the victims in its row, plays the effect's important part, pops its own view and calls
    // the callback; only then does it free the victims, distance by distance.
    Task<> ExecuteAsync(GridItemId id, ExecutionContext context,
                        std::function<void()> syncPartOfGridItemCompleted) override;

private:
    // So many cells away from the blast.
    OrderedMap<int, GridItemIdList> FindVictimsByDistance(GridItemId id,
                                                          const BubbleActionsExecutionContext& context) const;

    const BubbleViewsRepository& _bubbleViewsRepository;
    PopEffectPool& _popEffectPool;
};

// A blast that flies through the grid the way it was aimed. What it hits pops when it comes by.
class ColumnBlastBoosterGridItemPopExecutor : public IGridItemPopExecutor
{
public:
    // The positions turn the places that the animation reports into cells, the shooter gives the
    // last aim, and the settings give the bubble size used to find the places on either side.
    ColumnBlastBoosterGridItemPopExecutor(BubbleViewsRepository& views, const IBubbleDynamicUtils& positions,
                                          const BubbleShooterModel& shooter, const IDynamicBubbleGameSettings& settings)
        : _bubbleViewsRepository(views)
        , _positions(positions)
        , _shooter(shooter)
        , _settings(settings)
    {
    }
    bool IsSupportedType(GridItemType type) const override { return type == GridItemType::ColumnBlastBooster; }
    // Without an IColumnBlastBoosterView on the item it just pops. With one, the callback comes
    // before the flight, and the view pops after it.
    Task<> ExecuteAsync(GridItemId id, ExecutionContext context,
                        std::function<void()> syncPartOfGridItemCompleted) override;

private:
    BubbleViewsRepository& _bubbleViewsRepository;
    const IBubbleDynamicUtils& _positions;
    const BubbleShooterModel& _shooter;
    const IDynamicBubbleGameSettings& _settings;
};

// Gathers its power, then throws the whole field back.
class ChargeableBoosterGridItemPopExecutor : public IGridItemPopExecutor
{
public:
    ChargeableBoosterGridItemPopExecutor(const BubbleViewsRepository& views, const IBubbleDynamicUtils& positions,
                                         const BubbleImpactHelper& impactHelper, PopEffectPool& popEffectPool)
        : _bubbleViewsRepository(views)
        , _positions(positions)
        , _impactHelper(impactHelper)
        , _popEffectPool(popEffectPool)
    {
    }
    bool IsSupportedType(GridItemType type) const override { return type == GridItemType::ChargeableBooster; }
    // The field is pushed only if the effect has an important part; the pop waits for that part's
    // task either way.
    Task<> ExecuteAsync(GridItemId id, ExecutionContext context,
                        std::function<void()> syncPartOfGridItemCompleted) override;

private:
    // Doesn't wait for the pushes: they run on by themselves and are given the token to be stopped
    // by.
    void PushField(Vec2Int centre, const CancellationToken& token) const;

    const BubbleViewsRepository& _bubbleViewsRepository;
    const IBubbleDynamicUtils& _positions;
    const BubbleImpactHelper& _impactHelper;
    PopEffectPool& _popEffectPool;
};
}
