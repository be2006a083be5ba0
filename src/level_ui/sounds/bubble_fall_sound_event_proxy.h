/*
 * Plays one sound for each call of the falling event. That event is static and not tied to the
 * life of this object, so Dispose takes off the handler that Initialize put on, and the two must
 * come in pairs.
 */
#pragma once

#include "engine/container/lifecycle.h"
#include "grid/views/i_bubble_fall_animation.h"
#include "level_ui/sounds/bubble_sound.h"

namespace velmora
{
// Bubbles that drop together are heard as one.
class BubbleFallSoundEventProxy : public IInitializable, public IDisposable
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
    void Dispose() override
    {
        IBubbleFallAnimation::FallingBubbles.Remove(this, &BubbleFallSoundEventProxy::OnFalling);
    }

private:
    void OnFalling() { PlayBubbleSound(_signalBus, "bubble_fall"); }

    SignalBus& _signalBus;
};
}
