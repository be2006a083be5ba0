/*
 * Pops an item that gives extra shots and flies its projectiles to the shooter. The moves are
 * added to the level at once but under a lock, which ends when the first projectile arrives or the
 * flight is over, whichever comes first. The task itself goes on until both the pop effect and the
 * flight have ended.
 */
#include "items/add_shots/add_shots_pop_executor.h"

#include "actions/bubble_actions_execution_context.h"
#include "animation/projectiles/tween_path_projectile_view.h"
#include "engine/container/container.h"
#include "engine/physics/collider.h"
#include "engine/tasks/waits.h"
#include "items/grid_items_installer.h"

#include <algorithm>
#include <stdexcept>

namespace velmora
{
namespace
{
constexpr float ArrivalDistance = 0.01f;

void InstallAddShots(Container& container)
{
    container.Bind<AddShotsConfig>();
    container.Bind<AddShotsPopExecutor>().As<IGridItemPopExecutor>();
}
const RegisterItem AddShotsRegistered("add_shots", InstallAddShots);
}

int AddShotsConfig::GetShots(GridItemType addShotsType)
{
    if (addShotsType == GridItemType::AddThreeShots)
        return 3;
    // A type that joins GridItemTypes::AddShots needs a number here too, or ExecuteAsync ends with
    // this exception.
    throw std::out_of_range("No shots are set up for " + std::string(EnumName(addShotsType)));
}

Task<> AddShotsPopExecutor::ExecuteAsync(GridItemId id, ExecutionContext context,
                                         std::function<void()> syncPartOfGridItemCompleted)
{
    auto* view = _bubbleViewsRepository.Get(id);
    Vec2 from = view->Object().Position(), to = _shooter.AimHelperContainer().Position();
    auto& effect = _popEffectPool.Take(*view);
    auto pop = view->Object().Require<PopEffect>().PlayAsync(id);
    view->Pop(false, false);
    view->Object().Require<Collider>().SetEnabled(false);
    auto shots = _bubbleLevelModel.AddMovesWithLock(_addShotsConfig.GetShots(view->Type()));
    Disposable shown([shots] { shots->Dispose(); });
    syncPartOfGridItemCompleted();

    auto projectiles = effect.Object().GetAllInChildren<TweenPathProjectileView>(true);
    std::vector<Ref<SceneObject>> flying;
    for (auto* projectile : projectiles)
    {
        projectile->SetPowerRayPositions(from, to);
        flying.push_back(projectile->Target());
    }
    effect.Object().SetParent(nullptr); // the grid may scroll meanwhile
    auto flight = effect.PlayAsync(id);
    // A projectile that is gone counts as arrived, so a destroyed one can't hold up the count.
    auto hasArrived = [=](const Ref<SceneObject>& shot)
    { return !shot || Distance(shot->Position(), to) <= ArrivalDistance; };
    // With no projectiles any_of is false, and the end of the flight alone ends the wait.
    co_await WaitUntil([=] { return flight.IsDone() || std::ranges::any_of(flying, hasArrived); },
                       context->CancellationToken());
    shown.Dispose();
    co_await WaitFor(WhenEveryOne(pop, flight), context->CancellationToken());
}
}
