#pragma once

#include "animation/projectiles/tween_path_projectile_view.h"
#include "engine/animation/clip_player.h"
#include "engine/events/signal_bus.h"
#include "grid/pop_effects/pop_effect_animated.h"

namespace velmora
{
// Poison on a bubble. It is there at once, unless it arrives as a drop that somebody has thrown. It stands on an
// object below the item's own.
class PoisonView : public PopEffectAnimated
{
public:
    static constexpr const char* PoisonBlowsSoundName = "poison_blows";
    static constexpr const char* PoisonSurroundsSoundName = "poison_surrounds_bubbles";

    static void Describe(Fields<PoisonView>& fields);
    void Construct(SignalBus& signalBus) { _signalBus = &signalBus; }

    Task<> AppearAsync(Vec2 fromPosition);
    Task<> AnimatePopAsync() override;

private:
    Task<> ShowSpecialAsync(Vec2 fromPosition);
    void CommitDisappear(); // for clips

    std::vector<Ref<TweenPathComponent>> _curves;
    Ref<TweenPathProjectileView> _tweenPathProjectileView;
    Ref<Effect> _appearEffect;
    Ref<SceneObject> _poisonBase;
    Ref<ClipPlayer> _animation;
    Clip _disappearClip;

    SignalBus* _signalBus = nullptr;
    std::optional<CompletionSource<>> _disappearCompletionSource;
};
}
