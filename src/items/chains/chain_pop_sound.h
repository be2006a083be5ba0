#pragma once

#include "engine/events/signal_bus.h"
#include "engine/scene/component_type.h"
#include "game.h"

namespace velmora
{
// Lets a chain be heard as soon as its pop effect is seen.
class ChainPopSound : public Component
{
public:
    static constexpr const char* ChainsSoundName = "chains";

    void Construct(SignalBus& signalBus) { _signalBus = &signalBus; }

protected:
    void Start() override;

private:
    SignalBus* _signalBus = nullptr;
};
}
