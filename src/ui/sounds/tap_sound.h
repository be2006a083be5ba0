#pragma once

#include "engine/events/signal_bus.h"
#include "engine/scene/component_type.h"
#include "engine/tasks/task.h"
#include "foundation/sound/sound_signals.h"

namespace velmora
{
// Lets a button or a tab be heard when it is tapped. The shared buttons have it with their looks. Whoever answers the
// tap with a sound at once is heard in its place, so that none sounds twice.
class TapSound : public Component
{
public:
    static void Describe(Fields<TapSound>&) {}
    void Construct(SignalBus* signalBus) { _signalBus = signalBus; }

protected:
    void Awake() override;

private:
    void OnSound(const SoundTriggeredSignal& signal);
    void OnTapped() { Forget(PlayUnlessAnsweredAsync()); }
    void OnToggled(bool isOn);
    Task<> PlayUnlessAnsweredAsync();

    SignalBus* _signalBus = nullptr;
    long _soundFrame = -1; // when somebody last asked for one
};
}
