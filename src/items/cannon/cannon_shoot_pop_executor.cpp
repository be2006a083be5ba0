/*
 * Pops a cannon, with or without a shot. With a target, the barrel turns, the shoot clip plays,
 * the ball flies and bursts, and only then is the cannon popped and the sync part reported; the
 * object goes last, when the ball has disappeared. Without a target the cannon just vanishes and
 * pops. CannonView plays the clips and tells when each moment has come, while the turning and the
 * flight are tweened here.
 */
#include "items/cannon/cannon_shoot_pop_executor.h"

#include "actions/bubble_actions_execution_context.h"
#include "engine/container/container.h"
#include "engine/physics/collider.h"
#include "engine/scene/settings.h"
#include "engine/tweens/tweens.h"
#include "foundation/sound/play_sound.h"
#include "items/cannon/cannon_view.h"
#include "items/grid_items_installer.h"

#include <cmath>
#include <stdexcept>

namespace velmora
{
namespace
{
constexpr const char* CannonShootSoundName = "cannon_shoot";

void InstallCannon(Container& container)
{
    container.BindInstance(FindSettings<CannonConfig>("items/cannon"));
    container.Bind<CannonShootPopExecutor>().As<IGridItemPopExecutor>();
}
const RegisterItem CannonRegistered("cannon", InstallCannon);
}

void CannonConfig::Describe(Fields<CannonConfig>& fields)
{
    fields("yAnimationCurve", &CannonConfig::YAnimationCurve);
    fields("xAnimationCurve", &CannonConfig::XAnimationCurve);
    fields("straightAnimationCurve", &CannonConfig::StraightAnimationCurve);
    fields("cannonRotationDuration", &CannonConfig::CannonRotationDuration);
    fields("projectileFlyDuration", &CannonConfig::ProjectileFlyDuration);
}

Task<> CannonShootPopExecutor::ExecuteAsync(GridItemId id, ExecutionContext context,
                                            std::function<void()> syncPartOfGridItemCompleted)
{
    Ref<IBubbleView> view = _bubbleViewsRepository.Get(id);
    auto targets = GetProjectileMovementActionsCoordinates(*context, id);
    // One cannon has one ball, so zero or one target is valid and more is an error in the actions.
    if (targets.size() > 1)
        throw std::invalid_argument("Should be only one canon");
    Ref<CannonView> cannon = view->Object().GetInChildren<CannonView>(true);

    if (targets.empty())
        co_await cannon->AnimateDisappearAsync();
    else
        co_await ShootAsync(cannon, targets[0], context->CancellationToken());
    // The shot takes several waits, and the view may have been destroyed during one of them.
    if (!view)
        co_return;
    view->Object().Require<Collider>().SetEnabled(false);
    // With a target the first argument is false and the object is destroyed at the end of this
    // method, because the cannon's clips still have to run until ProjectileDisappeared.
    view->Pop(targets.empty(), false);
    if (targets.empty())
        co_return;
    syncPartOfGridItemCompleted();
    co_await cannon->ProjectileDisappeared();
    if (view)
        view->Object().Destroy();
}

Task<> CannonShootPopExecutor::ShootAsync(Ref<CannonView> cannon, Vec2Int target, CancellationToken token)
{
    // The target is brought into the cannon's local space, in which both the barrel's angle and
    // the ball's flight are worked out.
    Vec2 to = cannon->Object().ToLocal(_positions.WorldFromGridPosition(target));
    PlaySound(_signalBus, CannonShootSoundName, MixerGroups::FX);
    co_await RotateToTargetAsync(cannon->CannonRotateTransform(), to);
    co_await cannon->PrepareShootAsync();

    cannon->ShowProjectile();
    SceneObject& ball = cannon->Projectile();
    // The ball is placed at the muzzle after the barrel has turned, as the muzzle's position
    // depends on that turn.
    ball.SetPosition(cannon->BulletShootOriginTransform().Position());
    // A target at the same height counts as down: with ball and target both at y = 1 the flight is
    // straight.
    bool goesDown = ball.LocalPosition().y >= to.y;
    // Binds by position, so the names follow the order of the fields in CannonConfig. The three
    // curves share a type, as do the two durations, so reordering them there would still compile
    // and quietly swap their roles here.
    auto& [curveY, curveX, straight, rotation, seconds] = _cannonConfig;
    // Both axes move at once and take equally long, so only one needs awaiting. Different easing
    // for x and y is what bends the path.
    Forget(MoveX(ball, to.x, seconds, Space::Local).Ease(goesDown ? straight : curveX).AsTask(token));
    co_await MoveY(ball, to.y, seconds, Space::Local).Ease(goesDown ? straight : curveY).AsTask(token);
    co_await cannon->PlayProjectileDisappearingAsync();
}

// A barrel that isn't turned points up.
Task<> CannonShootPopExecutor::RotateToTargetAsync(SceneObject& barrel, Vec2 targetLocalPosition) const
{
    // Points from the target back to the barrel, which the 90 degrees below allow for. With the
    // barrel at (0, 0), a target at (0, 2) gives atan2(-2, 0) = -90 and an angle of 0. A target at
    // (-2, 0) gives 0 and an angle of 90, and one at (2, 0) gives 180 and an angle of 270.
    Vec2 way = barrel.LocalPosition() - targetLocalPosition;
    float angle = std::atan2(way.y, way.x) / DegreesToRadians + 90;
    return Rotate(barrel, angle, _cannonConfig.CannonRotationDuration).AsTask();
}
}
