#pragma once

#include "animation/projectiles/tween_path_projectile_view.h"

namespace velmora
{
// A propeller leans one way as it rises and the other way as it comes down.
class TweenPathPropellerView final : public TweenPathProjectileView
{
public:
    static void Describe(Fields<TweenPathPropellerView>& fields);

    using TweenPathProjectileView::PlayPowerEffectAsync;
    Task<> PlayPowerEffectAsync(std::vector<Vec2> wps, Vec2 from, Vec2 to, Ref<TweenPathComponent> tweenPath);

private:
    Ref<RotationEffect> _upwardsRotation;
    Ref<RotationEffect> _downwardsRotation;
};
}
