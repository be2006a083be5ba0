/*
 * Pops a disco ball: it finds the cells that the ball's actions aim at, takes a TargetHold for
 * each, and sends the beams one after another. The ball's activation and the beams run side by
 * side. When all have ended, the hit effects and the holds are dropped, and then the ball's own
 * burst is played. Show is shared by the pop and its beams and gathers the hit effects they leave.
 */
#include "items/disco_ball/disco_ball_grid_item_pop_executor.h"

#include "animation/tweens/transformation_effects.h"
#include "engine/container/container.h"
#include "engine/events/tell.h"
#include "engine/physics/collider.h"
#include "engine/scene/destroy_at_end.h"
#include "engine/tasks/waits.h"
#include "items/grid_items_installer.h"
#include "items/projectiles/target_hold.h"

#include <algorithm>

namespace velmora
{
namespace
{
void InstallDiscoBall(Container& container)
{
    container.Bind<DiscoBallGridItemPopExecutor>().As<IGridItemPopExecutor>().AsSelf();
}
const RegisterItem DiscoBallRegistered("disco_ball", InstallDiscoBall);
}

// Of one ball.
struct DiscoBallGridItemPopExecutor::Show
{
    Ref<DiscoBallView> Ball;
    GridItemType Type;
    std::vector<Ref<SceneObject>> HitEffects;

    ~Show() { HideHits(); }
    void HideHits()
    {
        // Emptying the list first makes a second call do nothing, which matters because the
        // destructor calls this again after a normal end. Effects that are already gone are
        // skipped.
        for (auto& effect : std::exchange(HitEffects, {}))
            if (effect)
                effect->Destroy();
    }
};

Task<> DiscoBallGridItemPopExecutor::ExecuteAsync(GridItemId id, ExecutionContext context,
                                                  std::function<void()> syncPartOfGridItemCompleted)
{
    Ref<IBubbleView> view = _bubbleViewsRepository.Get(id);
    auto show = std::make_shared<Show>(view->Object().Require<DiscoBallView>(), view->Type());
    auto token = context->CancellationToken();
    auto targets = FindTargets(id, *context);
    auto hits = GetActionsTriggeredBy(*context, id);
    // The holds are given just the pops, plain and sequential; other actions that the ball
    // triggers are left out.
    std::erase_if(hits,
                  [](auto& action)
                  {
                      return action->ActionType != BubbleActionType::Pop &&
                             action->ActionType != BubbleActionType::SequentialPop;
                  });

    view->Object().Require<Collider>().SetEnabled(false);
    view->Pop(false, false);
    auto gone = DestroyAtEnd(view);
    std::vector<AnyTask> parts{show->Ball->ActivateAsync(token)};
    Tell("A disco ball lights up", Released, show->Type);
    // Tells Collected at the Dispose below or, if a beam throws, when this coroutine is left. It
    // is declared after show, which its lambda uses by reference, and so is destroyed before it.
    Disposable ended([&] { Tell("A disco ball has shot", Collected, show->Type); });

    std::vector<std::unique_ptr<TargetHold>> holds;
    for (Vec2Int target : targets)
    {
        // Held by pointer, so the address given to BeamAsync stays the same when the vector grows.
        // The index is the beam's turn: 0 for the nearest target, 1 for the next.
        holds.push_back(std::make_unique<TargetHold>(context, _bubbleViewsRepository, target, hits));
        parts.push_back(BeamAsync(show, holds.back().get(), static_cast<int>(holds.size()) - 1, token));
    }
    if (!targets.empty())
        syncPartOfGridItemCompleted();
    co_await WhenEveryOne(std::move(parts));

    show->HideHits();
    // The holds go together once every beam is over; dropping each with its own beam would let the
    // targets pop one by one.
    holds.clear();
    ended.Dispose();
    co_await show->Ball->PopAsync(token);
}

std::vector<Vec2Int> DiscoBallGridItemPopExecutor::FindTargets(GridItemId id,
                                                               const BubbleActionsExecutionContext& context) const
{
    Vec2Int centre = _bubbleViewsRepository.GetCoordinate(id);
    auto targets = GetProjectileMovementActionsCoordinates(context, id);
    // Sorts by squared distance, since the order is the same without the root: an offset of (2, 1)
    // gives 5 and comes before (0, 3) with 9. Equally distant cells keep the order they came in.
    std::ranges::stable_sort(targets, {},
                             [&](Vec2Int cell)
                             {
                                 int x = cell.x - centre.x, y = cell.y - centre.y;
                                 return x * x + y * y;
                             });
    return targets;
}

// The coroutine holds its own share of show, which keeps the ball reference valid for as long as
// the beam runs.
Task<> DiscoBallGridItemPopExecutor::BeamAsync(std::shared_ptr<Show> show, TargetHold* hold, int index,
                                               CancellationToken token)
{
    auto& ball = show->Ball;
    co_await hold->WaitTargetReadyAsync();
    // With a delay of 0.1 s the third beam has index 2 and waits 0.2 s after its target is ready.
    co_await Delay(ball->DelayBetweenBeamsSeconds * static_cast<float>(index), token);
    // Asked after the delay, because what is in the cell may have changed during it.
    auto targets = hold->FindTargets();
    if (targets.empty())
        co_return;

    Ref<SceneObject> target = targets.back()->Object();
    Ref<SceneObject> beam = ball->BeamEffectTemplate.Create(&_level.BubbleContainer());
    Tell("A disco ball shoots", StartFly, show->Type);
    auto& flight = *beam->GetInChildren<MoveEffect>();
    flight.SetFrom(ball->Object().LocalPosition());
    flight.SetTo(target->LocalPosition());
    co_await flight.PlayAsync(token);
    beam->Destroy();
    // The target may have been destroyed while the beam flew, and the hit effect needs it as its
    // parent.
    if (!target)
        co_return;
    show->HitEffects.emplace_back(ball->HitEffectTemplate.Create(target.Get()));
    co_await Delay(ball->HitEffectAwaitDurationSeconds, token);
}
}
