/*
 * Moves a freed butterfly through its three stages: random hops around its starting point, a
 * curved flight to a grid cell, and a burst that destroys its object. The caller sets the order
 * and has to end the hops before the flight. Positions are local to the parent that the factory
 * was given, so that parent has to share its space with the grid's local positions.
 */
#include "items/butterfly/butterfly_view.h"

#include "engine/tasks/waits.h"
#include "engine/tweens/sequence.h"
#include "engine/tweens/tweens.h"
#include "foundation/random/visual_random.h"

namespace velmora
{
namespace
{
const RegisterComponent<ButterflyView> ButterflyViewRegistered;
}

void ButterflyView::Describe(Fields<ButterflyView>& fields)
{
    fields("flyEffect", &ButterflyView::_flyEffect)("popEffect", &ButterflyView::_popEffect);
    fields("pathCurvesCollection", &ButterflyView::_pathCurvesCollection);
    fields("propellerTemplate", &ButterflyView::_propellerTemplate);
    fields("flyAroundRadius", &ButterflyView::_flyAroundRadius);
    fields("flyAroundDuration", &ButterflyView::_flyAroundDuration);
}

// The template for the type has to carry a ButterflyView, since the new object is asked for one
// straight away.
ButterflyView& ButterflyView::Factory::Create(GridItemType type, Vec2 position, SceneObject& parent) const
{
    auto& object = _templates.GetEffect(type).Create(&parent, &_container);
    object.SetPosition(position);
    return object.Require<ButterflyView>();
}

Task<> ButterflyView::FlyAroundAsync(CancellationToken token)
{
    // Ends with the caller's token or with the component's own, so the loop doesn't outlive the
    // view.
    CancellationSource ended{token, Token()};
    Forget(WasCancelled(_flyEffect->PlayAsync(ended.Token())));
    // Taken once, so the hops stay around the start and don't drift. With a radius of 0.5 and home
    // at (2, 3), x stays within 1.5 to 2.5 and y within 2.5 to 3.5: a square, not a circle.
    Vec2 home = Object().LocalPosition();
    while (!ended.Token().IsCancelled())
    {
        Vec2 target = home + Vec2{NextRandomPositionInFlightRadius(), NextRandomPositionInFlightRadius()};
        // Cancelling stops the hop midway without an error, and the loop's condition then ends the
        // method.
        co_await Sequence(*this)
            .Wait(0.1f)
            .Append(Move(Object(), target, _flyAroundDuration, Space::Local))
            .AsTask(ended.Token(), OnCancel::StopAndGoOn);
    }
}

float ButterflyView::NextRandomPositionInFlightRadius() const
{
    return VisualRandom(-_flyAroundRadius, _flyAroundRadius);
}

Task<> ButterflyView::FlyToTargetAsync(CancellationToken token, Vec2Int flyToCoordinate,
                                       const IBubbleDynamicUtils& bubbleDynamicUtils)
{
    Vec2 from = Object().LocalPosition();
    Vec2 to = bubbleDynamicUtils.LocalPositionFromGridCoordinates(flyToCoordinate);
    // The distance picks the curve, so near and far targets can have differently shaped paths.
    auto [wps, path] = _pathCurvesCollection->GetCurveWpsByMagnitude(Distance(from, to));
    co_await WaitFor(_propellerTemplate->PlayPowerEffectAsync(wps, from, to, path), std::move(token));
}

// The object is gone once this completes, so the view must not be used after it.
Task<> ButterflyView::BlowAsync(CancellationToken token)
{
    co_await _popEffect->PlayAsync(std::move(token));
    Object().Destroy();
}
}
