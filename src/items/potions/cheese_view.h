#pragma once

#include "animation/projectiles/tween_path_projectile_view.h"
#include "engine/visuals/renderer.h"

namespace velmora
{
// The cheese in a frost potion. It is thrown to the rat, who spreads nothing while it eats.
class CheeseView : public Component
{
public:
    static void Describe(Fields<CheeseView>& fields);

    // To a place in the world. Ends with the burst of the potion.
    Task<> ThrowAsync(Vec2 target, CancellationToken token);
    Task<> PlayParticlesFadeEffect(CancellationToken token)
    {
        return _particlesFadeEffect->PlayAsync(std::move(token));
    }

private:
    Ref<TweenPathComponent> _powerProjectileCurves;
    Ref<TweenPathProjectileView> _cheese;
    Ref<Effect> _popEffect;
    Ref<Effect> _particlesFadeEffect;
    std::vector<Ref<Renderer>> _renderers;
};
}
