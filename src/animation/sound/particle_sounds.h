#pragma once

#include "engine/events/signal_bus.h"
#include "engine/scene/component_type.h"
#include "foundation/sound/sound_signals.h"

namespace velmora
{
// Lets the particles beside it be heard one by one: rockets hiss and burst, coins ring where they land.
class ParticleSounds : public Component
{
public:
    static void Describe(Fields<ParticleSounds>& fields);
    void Construct(SignalBus& signalBus) { _signalBus = &signalBus; }

protected:
    void Awake() override;

private:
    // Either may be missing.
    std::string _appears;
    std::string _ends;
    MixerGroups _mixerGroup = MixerGroups::FX;

    SignalBus* _signalBus = nullptr;
};
}
