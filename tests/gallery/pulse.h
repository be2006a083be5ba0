#pragma once

#include "engine/events/signal_bus.h"

namespace engine
{
struct PulseSignal
{
    int count = 0;
};

// Tells everybody about every half second that goes by.
class Pulse : public ITickable
{
public:
    explicit Pulse(SignalBus& signals)
        : _signals(signals)
    {
    }
    void Tick() override;

private:
    SignalBus& _signals;
    float _time = 0;
    int _count = 0;
};
}
