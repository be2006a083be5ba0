/*
 * Plays one effect when the bottle starts and another, with a delayed sound, when it pops.
 * Construct has to run before the first pop, because the sound goes out through the signal bus it
 * stores.
 */
#pragma once

#include "animation/effect.h"
#include "engine/events/signal_bus.h"
#include "grid/pop_effects/pop_effect_animated.h"

namespace velmora
{
// A bottle that lets the water go down when it bursts.
class SinkPotionView : public PopEffectAnimated
{
public:
    static constexpr const char* PinkBottleBlowSoundName = "reze_pink_bottle_blow";

    static void Describe(Fields<SinkPotionView>& fields);
    void Construct(SignalBus& signalBus) { _signalBus = &signalBus; }
    Task<> AnimatePopAsync() override;

protected:
    void Start() override { _appearEffect->Play(); }

private:
    Task<> BlowAsync();

    Ref<Effect> _appearEffect;
    Ref<Effect> _disappearEffect;
    SignalBus* _signalBus = nullptr;
};
}
