/*
 * Turns the booster's events into sounds: Filling begins when a bubble is given up, and a full
 * charge replaces it with FlyToShooter.
 */
#include "round/chargeable_booster/chargeable_booster_moments.h"

#include "foundation/sound/play_sound.h"

namespace velmora
{
void ChargeableBoosterSoundConfig::Describe(Fields<ChargeableBoosterSoundConfig>& fields)
{
    fields("flyToPosition", &ChargeableBoosterSoundConfig::FlyToPosition);
    fields("flyToShooter", &ChargeableBoosterSoundConfig::FlyToShooter);
    fields("fullFilled", &ChargeableBoosterSoundConfig::FullFilled);
    fields("filling", &ChargeableBoosterSoundConfig::Filling);
    fields("blowup", &ChargeableBoosterSoundConfig::Blowup);
}

void ChargeableBoosterSoundEventsProxy::Initialize()
{
    _booster.BoosterFilling.Add(this, &ChargeableBoosterSoundEventsProxy::OnFilling);
    _booster.BoosterCharged.Add(this, &ChargeableBoosterSoundEventsProxy::OnCharged);
}

void ChargeableBoosterSoundEventsProxy::OnFilling()
{
    PlaySound(_signalBus, _sounds.Filling, MixerGroups::Booster);
}

void ChargeableBoosterSoundEventsProxy::OnCharged()
{
    // The stop goes by the sound's name, so it must be the same name that OnFilling played. It is
    // sent before the next sound starts.
    _signalBus.Fire(SoundTriggeredSignal{SoundEvents::StopSound, {.SoundName = _sounds.Filling}});
    PlaySound(_signalBus, _sounds.FlyToShooter, MixerGroups::Booster);
}
}
