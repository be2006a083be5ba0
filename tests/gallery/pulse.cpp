/*
 * Gathers frame time and fires a numbered signal at each beat.
 */
#include "tests/gallery/pulse.h"

#include "engine/tasks/time.h"

namespace engine
{
void Pulse::Tick()
{
    constexpr float Beat = 0.5f;
    _time += Time::Delta;
    if (_time < Beat)
        return;
    // The rest carries over: 0.52 leaves 0.02.
    _time -= Beat;
    _signals.Fire(PulseSignal{++_count});
}
}
