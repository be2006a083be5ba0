/*
 * Flies a projectile along a path that the caller picks, and sets the tilt of its two rotations
 * for a flight to the right before the base class starts the play.
 */
#include "animation/projectiles/tween_path_propeller_view.h"

namespace velmora
{
namespace
{
const RegisterComponent<TweenPathPropellerView> TweenPathPropellerViewRegistered;
constexpr float TiltToTheRight = -10;
}

void TweenPathPropellerView::Describe(Fields<TweenPathPropellerView>& fields)
{
    fields.Of<TweenPathProjectileView>()("upwardsRotation", &TweenPathPropellerView::_upwardsRotation);
    fields("downwardsRotation", &TweenPathPropellerView::_downwardsRotation);
}

Task<> TweenPathPropellerView::PlayPowerEffectAsync(std::vector<Vec2> wps, Vec2 from, Vec2 to,
                                                    Ref<TweenPathComponent> tweenPath)
{
    if (from.x < to.x)
    {
        // The rise ends at the angle where the descent begins, so the tilt passes from one
        // rotation to the other without a jump. A flight from x 2 to x 5 gets -10 for both.
        _upwardsRotation->SetTo(TiltToTheRight);
        _downwardsRotation->SetFrom(TiltToTheRight);
    }
    Effect()->SetTweenPath(tweenPath);
    // The overload without a path is the base's; it sets the ends and way points and starts the
    // play, so the path has to be in place by now.
    return PlayPowerEffectAsync(std::move(wps), from, to);
}
}
