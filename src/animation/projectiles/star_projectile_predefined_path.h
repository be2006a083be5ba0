#pragma once

#include "animation/projectiles/tween_path_projectile_view.h"
#include "engine/container/pool.h"

namespace velmora
{
// A star that flies to where stars are counted, and flashes there. Used again and again.
class StarProjectilePredefinedPath final : public TweenPathProjectileView, public IDisposable
{
public:
    using Pool = engine::Pool<StarProjectilePredefinedPath>;
    static void Describe(Fields<StarProjectilePredefinedPath>& fields);

    using TweenPathProjectileView::PlayPowerEffectAsync;
    Task<> PlayPowerEffectAsync(Vec2 from, Vec2 to);
    // Flashes where the last flight leads.
    void Hit();

    // Who takes it shows it.
    void OnSpawned(Pool& pool);
    void OnDespawned() { _pool = nullptr; }
    // Hides it and gives it back.
    void Dispose() override;

private:
    Ref<SceneObject> _starTransform;
    Ref<SceneObject> _starFxTransform;
    std::function<void()> _onHit;
    Pool* _pool = nullptr;
};
}
