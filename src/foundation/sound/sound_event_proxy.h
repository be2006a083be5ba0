#pragma once

#include "engine/events/signal_bus.h"
#include "foundation/sound/sound_manager.h"

namespace velmora
{
// Hears the wishes for sounds, wherever they come from, and passes them on.
class SoundEventProxy : public IInitializable
{
public:
    SoundEventProxy(SignalBus& signalBus, ISoundManager& sounds)
        : _signalBus(signalBus)
        , _sounds(sounds)
    {
    }

    void Initialize() override
    {
        _signalBus.Subscribe(this, &SoundEventProxy::OnSound);
        _signalBus.Subscribe(this, &SoundEventProxy::OnPlaylist);
    }

private:
    void OnSound(const SoundTriggeredSignal& signal)
    {
        if (signal.Event == SoundEvents::PlaySound)
            Forget(_sounds.PlaySound(signal.SoundPayload));
        else if (signal.Event == SoundEvents::StopSound)
            Forget(_sounds.StopSound(signal.SoundPayload));
    }
    void OnPlaylist(const SoundPlaylistTriggeredSignal& signal)
    {
        if (signal.SoundEvent == SoundEvents::PlaySound)
            Forget(_sounds.PlayPlaylist(signal.SoundPlaylistPayload));
        else if (signal.SoundEvent == SoundEvents::StopSound)
            Forget(_sounds.StopPlaylist(signal.SoundPlaylistPayload));
    }

    SignalBus& _signalBus;
    ISoundManager& _sounds;
};
}
