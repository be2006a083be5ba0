#pragma once

#include "engine/events/signal_bus.h"
#include "engine/scene/component_type.h"
#include "foundation/sound/sound_signals.h"

namespace velmora
{
// A sound that belongs to a scene: birds, waves, its music. It begins when the scene does.
class SoundSource : public Component
{
public:
    static void Describe(Fields<SoundSource>& fields);
    void Construct(SignalBus& signalBus) { _signalBus = &signalBus; }

protected:
    void Start() override;

private:
    std::string _soundName;
    MixerGroups _mixerGroups = MixerGroups::Master;
    bool _loop = false;
    float _volume = 1;
    bool _fadeEffect = false;
    float _fadeInDuration = 0.5f;
    float _fadeOutDuration = 1;

    SignalBus* _signalBus = nullptr;
};
}
