/*
 * Aims a path effect and plays the composite effect around it. The ends and way points go to the
 * path effect, but the task returned is the composite's, so a caller waits for the whole of it.
 */
#include "animation/projectiles/tween_path_projectile_view.h"

namespace velmora
{
namespace
{
const RegisterComponent<TweenPathProjectileView> TweenPathProjectileViewRegistered;
}

void TweenPathProjectileView::Describe(Fields<TweenPathProjectileView>& fields)
{
    fields("compositeEffect", &TweenPathProjectileView::_compositeEffect);
    fields("effect", &TweenPathProjectileView::_effect);
}

void TweenPathProjectileView::SetPowerRayPositions(Vec2 from, Vec2 to)
{
    _effect->SetFrom(from);
    _effect->SetTo(to);
}

Task<> TweenPathProjectileView::PlayPowerEffectAsync(std::vector<Vec2> wps, Vec2 from, Vec2 to)
{
    // Ends and way points are set first, because the play started below takes none as arguments.
    SetPowerRayPositions(from, to);
    SetWayPoints(std::move(wps));
    return PlayPowerEffectAsync();
}
}
