#pragma once

#include "engine/container/lifecycle.h"
#include "foundation/sound/play_sound.h"
#include "grid/views/i_bubble_fall_animation.h"

namespace velmora
{
// Bubbles that drop together are heard as one.
class BubbleFallSoundEventProxy : public IInitializable
{
public:
    explicit BubbleFallSoundEventProxy(SignalBus& signalBus)
        : _signalBus(signalBus)
    {
    }
    void Initialize() override
    {
        IBubbleFallAnimation::FallingBubbles.Add(this, &BubbleFallSoundEventProxy::OnFalling);
    }

private:
    void OnFalling() { PlaySound(_signalBus, "bubble_fall", MixerGroups::Bubble); }

    SignalBus& _signalBus;
};
}
