/*
 * Sends a pooled star along its path and flashes where it lands. A flight places the star and its
 * flash at the start, aims the path and prepares what Hit() will do. The pool passes itself in
 * through OnSpawned(), and Dispose() uses it to give the star back.
 */
#include "animation/projectiles/star_projectile_predefined_path.h"

namespace velmora
{
namespace
{
const RegisterComponent<StarProjectilePredefinedPath> StarProjectilePredefinedPathRegistered;
}

void StarProjectilePredefinedPath::Describe(Fields<StarProjectilePredefinedPath>& fields)
{
    fields.Of<TweenPathProjectileView>()("starTransform", &StarProjectilePredefinedPath::_starTransform);
    fields("starFxTransform", &StarProjectilePredefinedPath::_starFxTransform);
}

Task<> StarProjectilePredefinedPath::PlayPowerEffectAsync(Vec2 from, Vec2 to)
{
    _starTransform->SetPosition(from);
    _starFxTransform->SetPosition(from);
    SetPowerRayPositions(from, to);
    // Keeps its own copy of the goal for Hit(), which may come long after this call has returned.
    // The next flight replaces it; before the first one Hit() does nothing.
    _onHit = [flash = _starFxTransform, to]
    {
        // Its effect begins anew when it is shown.
        flash->SetActive(false);
        // Moved while it is off, so that it isn't seen jumping from the start to the goal.
        flash->SetPosition(to);
        flash->SetActive(true);
    };
    return PlayPowerEffectAsync();
}

void StarProjectilePredefinedPath::Hit()
{
    if (_onHit)
        _onHit();
}

void StarProjectilePredefinedPath::OnSpawned(Pool& pool)
{
    Object().SetActive(false);
    _pool = &pool;
}

void StarProjectilePredefinedPath::Dispose()
{
    Object().SetActive(false);
    // With no pool, as before OnSpawned() or after OnDespawned(), the star is merely hidden.
    if (_pool)
        _pool->Despawn(*this);
}
}
