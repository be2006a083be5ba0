#pragma once

#include "engine/container/lifecycle.h"
#include "engine/events/signal_bus.h"
#include "items/butterfly/butterfly_grid_item_pop_executor.h"
#include "items/disco_ball/disco_ball_grid_item_pop_executor.h"

namespace velmora
{
// Butterflies hum as long as one of them flies.
class ButterflyBubbleSoundEventsProxy : public IInitializable
{
public:
    ButterflyBubbleSoundEventsProxy(ButterflyGridItemPopExecutor& butterflies, SignalBus& signalBus)
        : _butterflies(butterflies)
        , _signalBus(signalBus)
    {
    }
    void Initialize() override;

private:
    void OnStartFly();
    void OnCollected();

    ButterflyGridItemPopExecutor& _butterflies;
    SignalBus& _signalBus;
    int _flyingPropellersCount = 0;
};

// Disco music as long as a ball is lit, and a shot for each of its beams.
class DiscoBallBubbleSoundEventsProxy : public IInitializable
{
public:
    DiscoBallBubbleSoundEventsProxy(DiscoBallGridItemPopExecutor& discoBalls, SignalBus& signalBus)
        : _discoBalls(discoBalls)
        , _signalBus(signalBus)
    {
    }
    void Initialize() override;

private:
    void OnReleased();
    void OnStartFly();
    void OnCollected();

    DiscoBallGridItemPopExecutor& _discoBalls;
    SignalBus& _signalBus;
    int _activatedDiscoBallsCount = 0;
};
}
