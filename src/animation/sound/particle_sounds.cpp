/*
 * Plays one sound when a particle is born and another when one dies: Awake() subscribes to the
 * particle system, and the handlers send the sounds out through the signal bus.
 */
#include "animation/sound/particle_sounds.h"

#include "engine/visuals/particle_system.h"
#include "foundation/sound/play_sound.h"

namespace velmora
{
namespace
{
const RegisterComponent<ParticleSounds> ParticleSoundsRegistered;
}

void ParticleSounds::Describe(Fields<ParticleSounds>& fields)
{
    fields("appears", &ParticleSounds::_appears)("ends", &ParticleSounds::_ends);
    fields("mixerGroup", &ParticleSounds::_mixerGroup);
}

void ParticleSounds::Awake()
{
    auto& particles = Object().Require<ParticleSystem>();
    // The handlers use the bus when a particle event comes, so Construct() must have run by then.
    if (!_appears.empty())
        particles.ParticleBorn.Add(this, [this](auto&) { PlaySound(*_signalBus, _appears, _mixerGroup); });
    if (!_ends.empty())
        particles.ParticleDied.Add(this, [this](auto&) { PlaySound(*_signalBus, _ends, _mixerGroup); });
}
}
