/*
 * Keeps a looped sound going while at least one item is active, and plays single sounds for
 * separate steps. Each proxy counts its active items, so that the first starts the loop and the
 * last one collected stops it. The count holds true as long as every start is followed by just one
 * Collected.
 */
#include "round/sounds/flying_item_sound_events_proxies.h"

#include "foundation/sound/play_sound.h"

namespace velmora
{
namespace
{
// Until it is stopped.
void PlayLoop(SignalBus& signalBus, std::string name)
{
    signalBus.Fire(SoundTriggeredSignal{.SoundPayload = {.SoundName = std::move(name),
                                                         .ChannelName = std::string(EnumName(MixerGroups::Bubble)),
                                                         .Loop = true}});
}

// The stop carries nothing but the name, so it must be the one that PlayLoop was given.
void StopSound(SignalBus& signalBus, std::string name)
{
    signalBus.Fire(SoundTriggeredSignal{SoundEvents::StopSound, {.SoundName = std::move(name)}});
}
}

void ButterflyBubbleSoundEventsProxy::Initialize()
{
    _butterflies.StartFly.Add(this, &ButterflyBubbleSoundEventsProxy::OnStartFly);
    _butterflies.Collected.Add(this, &ButterflyBubbleSoundEventsProxy::OnCollected);
}

void ButterflyBubbleSoundEventsProxy::OnStartFly()
{
    // Tests the old value: with two butterflies the count goes 0, 1, 2, and the loop starts at the
    // first.
    if (_flyingPropellersCount++ == 0)
        PlayLoop(_signalBus, SoundNames::PropellerFlying);
    PlaySound(_signalBus, SoundNames::ButterflyFly, MixerGroups::Bubble);
}

void ButterflyBubbleSoundEventsProxy::OnCollected()
{
    // Tests the new value: from 2 to 1 the loop goes on, from 1 to 0 it stops.
    if (--_flyingPropellersCount == 0)
        StopSound(_signalBus, SoundNames::PropellerFlying);
    PlaySound(_signalBus, SoundNames::PropellerPopOtherBubble, MixerGroups::Bubble);
}

void DiscoBallBubbleSoundEventsProxy::Initialize()
{
    _discoBalls.Released.Add(this, &DiscoBallBubbleSoundEventsProxy::OnReleased);
    _discoBalls.StartFly.Add(this, &DiscoBallBubbleSoundEventsProxy::OnStartFly);
    _discoBalls.Collected.Add(this, &DiscoBallBubbleSoundEventsProxy::OnCollected);
}

void DiscoBallBubbleSoundEventsProxy::OnReleased()
{
    // Counted by release and not by beam, so a ball with many beams adds 1.
    if (_activatedDiscoBallsCount++ == 0)
        PlayLoop(_signalBus, SoundNames::DiscoBallLoop);
}

void DiscoBallBubbleSoundEventsProxy::OnStartFly()
{
    PlaySound(_signalBus, SoundNames::DiscoBallLaser, MixerGroups::Bubble);
}

void DiscoBallBubbleSoundEventsProxy::OnCollected()
{
    if (--_activatedDiscoBallsCount == 0)
        StopSound(_signalBus, SoundNames::DiscoBallLoop);
}
}
