#pragma once

#include "animation/projectiles/curves_collection.h"
#include "animation/projectiles/tween_path_projectile_view.h"
#include "engine/scene/template.h"
#include "grid/pop_effects/pop_effect.h"

namespace velmora
{
// A ball of light that flies in a curve and bursts.
class PowerBallView : public Component
{
public:
    static void Describe(Fields<PowerBallView>& fields);

    // Makes one that flies from place to place in the parent's space. Over when it has arrived.
    static Task<> ThrowAsync(SceneObject& parent, Vec2 from, Vec2 to);

private:
    Ref<TweenPathProjectileView> _projectile;
    Ref<CurvesCollection> _curves;
    Template<PopEffect> _hitEffect;
};
}
