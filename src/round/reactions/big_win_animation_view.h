#pragma once

#include "engine/animation/animator.h"
#include "engine/events/signal_bus.h"
#include "game.h"

namespace velmora
{
// The cheer for a shot that destroyed a lot.
class BigWinAnimationView : public Component
{
public:
    static void Describe(Fields<BigWinAnimationView>&) {}
    void Construct(SignalBus& signalBus) { _signalBus = &signalBus; }
    void ShowBigWin();

private:
    static constexpr const char* FantasticSoundName = "fantastic";
    SignalBus* _signalBus = nullptr;
};
}
