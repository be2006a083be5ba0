/*
 * The component that lets an egg break with a sound and an effect; Construct must supply the
 * signal bus before PopAsync, which dereferences it.
 */
#pragma once

#include "animation/effect.h"
#include "engine/events/signal_bus.h"

namespace velmora
{
// An egg that breaks at a touch.
class EggBubbleView : public Component
{
public:
    static constexpr const char* EggSoundName = "egg";

    static void Describe(Fields<EggBubbleView>& fields) { fields("disappearEffect", &EggBubbleView::_disappearEffect); }
    void Construct(SignalBus& signalBus) { _signalBus = &signalBus; }

    Task<> PopAsync();

private:
    Ref<Effect> _disappearEffect;
    SignalBus* _signalBus = nullptr;
};
}
