#pragma once

#include "animation/composites/composite_effect.h"
#include "animation/tweens/tween_path_effect.h"

namespace velmora
{
// Something that flies along a drawn way: a power ball, a reward, a ticket.
class TweenPathProjectileView : public Component
{
public:
    static void Describe(Fields<TweenPathProjectileView>& fields);

    const Ref<TweenPathEffect>& Effect() const { return _effect; }
    // What flies.
    const Ref<SceneObject>& Target() const { return _effect->Target(); }
    void SetPowerRayPositions(Vec2 from, Vec2 to);
    // The flight still follows the drawn way of its effect.
    void SetWayPoints(std::vector<Vec2> wps) { _effect->SetWayPoints(std::move(wps)); }
    Task<> PlayPowerEffectAsync() { return _compositeEffect->PlayAsync(Token()); }
    Task<> PlayPowerEffectAsync(std::vector<Vec2> wps, Vec2 from, Vec2 to);

private:
    Ref<CompositeEffect> _compositeEffect; // the flight is part of it
    Ref<TweenPathEffect> _effect;
};
}
