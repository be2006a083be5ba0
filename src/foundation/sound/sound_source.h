#pragma once

#include "engine/events/signal_bus.h"
#include "engine/scene/component_type.h"
#include "foundation/sound/sound_signals.h"

namespace velmora
{
// A sound that belongs to a scene: birds, waves, its music. It begins when the scene does. One that belongs to a thing
// in it ("endsWithObject") is heard as long as that is there.
class SoundSource : public Component
{
public:
    static void Describe(Fields<SoundSource>& fields);
    void Construct(SignalBus& signalBus) { _signalBus = &signalBus; }

protected:
    void Start() override;
    void OnDisable() override;

private:
    void Fire(const char* event);

    std::string _soundName;
    MixerGroups _mixerGroups = MixerGroups::Master;
    bool _loop = false;
    float _volume = 1;
    bool _fadeEffect = false;
    float _fadeInDuration = 0.5f;
    float _fadeOutDuration = 1;
    bool _endsWithObject = false;

    bool _isStarted = false;
    SignalBus* _signalBus = nullptr;
};
}
