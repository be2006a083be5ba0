/*
 * Carries out the pops of four kinds of blast. The row and the column lock the items of the
 * actions they triggered and unlock them as the blast passes, so that the pops follow the picture.
 * The bomb pops in the default way and then shakes the field; the chargeable one pushes the
 * bubbles around it while its effect plays. A method that waits before it pops the view keeps a
 * Ref and checks it afterwards, as the item may be destroyed meanwhile.
 */
#include "items/blasts/blast_pop_executors.h"

#include "actions/bubble_actions_execution_context.h"
#include "engine/container/container.h"
#include "engine/tasks/waits.h"
#include "grid/bubble_grid_utils.h"
#include "items/grid_items_installer.h"
#include "shooting/aim/i_column_booster_helper.h"
#include "shooting/boosters/i_column_blast_booster_view.h"

#include <algorithm>

namespace velmora
{
namespace
{
constexpr double BaseDelay = 0.11; // for the row blast to get to the first bubbles beside it

constexpr int ShockWaveRadius = 8;
constexpr BubbleImpact ShockWave{
    .EffectSize = 8, .Divider = 10, .DurationForward = 0.12f, .DurationToPoint = 0.07f, .Delay = 1.15f};

void InstallBlasts(Container& container)
{
    container.Bind<BubbleLevelShakeController>();
    container.Bind<CircleBlastGridItemPopExecutor>().As<IGridItemPopExecutor>();
    container.Bind<RowBlastPopExecutor>().As<IGridItemPopExecutor>();
    container.Bind<ColumnBlastBoosterGridItemPopExecutor>().As<IGridItemPopExecutor>();
    container.Bind<ChargeableBoosterGridItemPopExecutor>().As<IGridItemPopExecutor>();
}
const RegisterItem BlastsRegistered("blasts", InstallBlasts);
}

// ---- A bomb

Task<> CircleBlastGridItemPopExecutor::ExecuteAsync(GridItemId id, ExecutionContext context, std::function<void()>)
{
    co_await _defaultGridItemPopExecutor.ExecuteAsync(id, context->CancellationToken());
    // Begins once the bomb has popped, and isn't awaited: the task ends while the field still
    // shakes.
    Forget(_shake.AnimateShakeAsync());
}

// ---- A row

Task<> RowBlastPopExecutor::ExecuteAsync(GridItemId id, ExecutionContext context,
                                         std::function<void()> syncPartOfGridItemCompleted)
{
    Ref<IBubbleView> view = _bubbleViewsRepository.Get(id);
    auto victims = FindVictimsByDistance(id, *context);
    GridItemIdList all;
    for (auto& [distance, ids] : victims)
        all.insert(all.end(), ids.begin(), ids.end());
    // Locked before the first wait, so that the victims don't pop while the blast is still
    // gathering.
    auto lock = context->LockGridItemExecution(all, "RowBlastPopExecutor");

    auto& effect = _popEffectPool.Take(*view);
    view->Object().SetActive(false); // the effect shows it from now on
    co_await WaitFor(effect.PlayImportantPartAsync(id), context->CancellationToken());
    if (view)
        view->Pop(true, false);
    syncPartOfGridItemCompleted();

    for (auto& [distance, ids] : victims)
    {
        // An id can stand in more than one action and then comes up again here; Holds keeps it
        // from being unlocked twice.
        for (GridItemId victim : ids)
            if (lock.Holds(victim))
                lock.Unlock(victim);
        // The blast's own cell has distance 0 and gets no wait, which also keeps the division from
        // zero. After distance 1 the wait is 0.11, after 2 it is 0.055, after 4 it is 0.0275.
        if (distance > 0)
            co_await Delay(BaseDelay / distance);
    }
}

// Only victims in the blast's own row count. One that has no coordinate any more, or hangs in
// another row, isn't locked and so doesn't wait for the blast.
OrderedMap<int, GridItemIdList>
RowBlastPopExecutor::FindVictimsByDistance(GridItemId id, const BubbleActionsExecutionContext& context) const
{
    OrderedMap<int, GridItemIdList> victims;
    Vec2Int centre = _bubbleViewsRepository.GetCoordinate(id);
    for (auto& action : GetActionsTriggeredBy(context, id))
        for (GridItemId victim : action->GridItemIds)
            if (auto cell = _bubbleViewsRepository.TryGetCoordinate(victim); cell && cell->y == centre.y)
                victims[BubbleGridUtils::GetAbsDistance(centre, *cell).x].push_back(victim);
    return victims;
}

// ---- A column

Task<> ColumnBlastBoosterGridItemPopExecutor::ExecuteAsync(GridItemId id, ExecutionContext context,
                                                           std::function<void()> syncPartOfGridItemCompleted)
{
    Ref<IBubbleView> view = _bubbleViewsRepository.Get(id);
    auto* booster = view->Object().Get<IColumnBlastBoosterView>();
    if (!booster) // nobody has shot it
    {
        view->Pop(true, false);
        co_return;
    }
    Ref<IColumnBoosterAnimator> animator = booster->BoosterAnimator();
    GridItemIdList victims;
    // The blast's own id stays out: it pops at the end of this method, not when something flies
    // past it.
    for (auto& action : GetActionsTriggeredBy(*context, id))
        std::ranges::copy_if(action->GridItemIds, std::back_inserter(victims),
                             [&](auto victim) { return victim != id; });
    auto lock = context->LockGridItemExecution(victims, "ColumnBlastBoosterGridItemPopExecutor");

    auto& aim = _shooter.LastShotAimPoints;
    // From the first aim point to the last: (0, 0) and (0, 5) give (0, 1). Without aim points it
    // is the zero vector.
    Vec2 heading = aim.empty() ? Vec2{} : (aim.back() - aim.front()).Normalized();
    auto hit = [&](Vec2 place)
    {
        for (auto* victim : _bubbleViewsRepository.Get(_positions.GridFromWorldPosition(place)))
            if (lock.Holds(victim->Id()))
                lock.Unlock(victim->Id());
    };
    animator->CoordinateReached.Add(&lock,
                                    [&](Vec2 place)
                                    {
                                        auto [left, right] = IColumnBoosterHelper::GetPerpendiculars(
                                            place, heading, _settings.BubbleSize());
                                        hit(left);
                                        hit(right);
                                    });
    // Declared after lock and hit, so it is destroyed before them, and the handler goes while what
    // it refers to still exists.
    Disposable listening(
        [animator, key = &lock]
        {
            if (animator)
                animator->CoordinateReached.Remove(key);
        });
    syncPartOfGridItemCompleted();
    _bubbleViewsRepository.Remove(id); // it flies, and hangs nowhere any more
    co_await animator->ActiveAnimation();
    if (view)
        view->Pop(true, false);
}

// ---- The player's own power

Task<> ChargeableBoosterGridItemPopExecutor::ExecuteAsync(GridItemId id, ExecutionContext context,
                                                          std::function<void()>)
{
    Ref<IBubbleView> view = _bubbleViewsRepository.Get(id);
    auto& effect = _popEffectPool.Take(*view);
    auto important = effect.PlayImportantPartAsync(id);
    // The coordinate is read now, while the item still hangs on the grid. The pushes may outlast
    // this method, hence the other token.
    if (effect.HasImportantPart())
        PushField(_bubbleViewsRepository.GetCoordinate(id), context->AsyncExecutionCancellationToken);
    co_await WaitFor(important, context->CancellationToken());
    if (view)
        view->Pop(true, false);
}

// Every view in a cell is pushed by itself, all from the same source; an empty cell adds nothing.
void ChargeableBoosterGridItemPopExecutor::PushField(Vec2Int centre, const CancellationToken& token) const
{
    Vec2 source = _positions.LocalPositionFromGridCoordinates(centre);
    for (Vec2Int cell : BubbleGridUtils::GridCoordinatesInRadius(centre, ShockWaveRadius))
        for (auto* pushed : _bubbleViewsRepository.Get(cell))
            Forget(_impactHelper.AnimateAsync(_positions.LocalPositionFromGridCoordinates(cell), source,
                                              pushed->Object(), ShockWave, token));
}
}
