/*
 * Compares each particle's remaining time with the length of the frame and raises an event as it
 * passes its start, its middle or its near end. No state about particles is kept between frames.
 */
#include "round/success/level_complete_animation_particle_lifetime_tracker.h"

#include "engine/tasks/time.h"

namespace velmora
{
namespace
{
const RegisterComponent<LevelCompleteAnimationParticleLifetimeTracker> LevelCompleteParticleLifetimeTrackerRegistered;
}

void LevelCompleteAnimationParticleLifetimeTracker::Describe(
    Fields<LevelCompleteAnimationParticleLifetimeTracker>& fields)
{
    fields("particleSystem", &LevelCompleteAnimationParticleLifetimeTracker::_particleSystem);
}

void LevelCompleteAnimationParticleLifetimeTracker::Awake()
{
    if (!_particleSystem)
        _particleSystem = Object().Require<ParticleSystem>();
}

void LevelCompleteAnimationParticleLifetimeTracker::LateUpdate()
{
    float frame = Time::Delta;
    // Who hears of one may emit more.
    for (auto& particle : std::vector(_particleSystem->Particles()))
    {
        // Take a lifetime of 1 and a frame of 0.1: 0.95 remaining is a start, 0.45 is the middle
        // since 0.45 <= 0.5 < 0.55, and 0.15 is the end since it lies between 0.1 and 0.2.
        float remaining = particle.remaining, half = particle.lifetime / 2;
        // A particle raises at most one event in a frame, and the start takes precedence.
        if (particle.lifetime - remaining <= frame)
            Tell("A rocket starts", ParticleBorn, particle);
        else if (remaining <= half && half < remaining + frame)
            Tell("A rocket is half way", ParticleHalfLifetimePassed, particle);
        else if (frame <= remaining && remaining < 2 * frame)
            Tell("A rocket ends", ParticleDying, particle);
    }
}
}
