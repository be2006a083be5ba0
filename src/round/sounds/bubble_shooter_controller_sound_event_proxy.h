#pragma once

#include "engine/container/lifecycle.h"
#include "foundation/sound/play_sound.h"
#include "shooting/i_bubble_shooter_controller.h"

namespace velmora
{
// The shooter is heard when it fires and when its bubbles change places.
class BubbleShooterControllerSoundEventProxy : public IInitializable
{
public:
    BubbleShooterControllerSoundEventProxy(IBubbleShooterController& shooter, SignalBus& signalBus)
        : _shooter(shooter)
        , _signalBus(signalBus)
    {
    }
    void Initialize() override
    {
        _shooter.BubbleFiring.Add(this, &BubbleShooterControllerSoundEventProxy::OnFiring);
        _shooter.BubbleSwapping.Add(this, &BubbleShooterControllerSoundEventProxy::OnSwapping);
    }

private:
    void OnFiring() { PlaySound(_signalBus, "bubble_shoot", MixerGroups::Bubble); }
    void OnSwapping() { PlaySound(_signalBus, SoundNames::SwitchingShooterBubble, MixerGroups::Bubble); }

    IBubbleShooterController& _shooter;
    SignalBus& _signalBus;
};
}
