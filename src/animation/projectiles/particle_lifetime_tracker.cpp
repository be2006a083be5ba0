/*
 * Finds new particles of a system by their numbers and raises one event at their birth and another
 * when their lifetime is over. Each new particle gets a wait of its own, which holds a copy and so
 * needs nothing from the system later.
 */
#include "animation/projectiles/particle_lifetime_tracker.h"

#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<ParticleLifetimeTracker> ParticleLifetimeTrackerRegistered;
}

void ParticleLifetimeTracker::Describe(Fields<ParticleLifetimeTracker>& fields)
{
    fields("system", &ParticleLifetimeTracker::_system);
    fields("callEventsOnce", &ParticleLifetimeTracker::_callEventsOnce);
}

void ParticleLifetimeTracker::LateUpdate()
{
    _birthInvoked = _deathInvoked = false;
    if (!_system)
        return;
    // Copied out first, so that a listener that changes the system's particles can't disturb the
    // loop that tells of them.
    std::vector<Particle> born;
    for (auto& particle : _system->Particles())
        if (particle.number >= _nextNumber)
            born.push_back(particle);
    for (auto& particle : born)
    {
        _nextNumber = particle.number + 1;
        Forget(WaitLifetime(particle));
        // std::exchange sets the flag and returns its old value, so the first birth passes and
        // later ones are held back. The wait above starts for those too.
        if (!_callEventsOnce || !std::exchange(_birthInvoked, true))
            Tell("A particle appears", ParticleBorn, particle);
    }
}

Task<> ParticleLifetimeTracker::WaitLifetime(Particle particle)
{
    co_await Delay(particle.lifetime, Token());
    if (!_callEventsOnce || !std::exchange(_deathInvoked, true))
        ParticleDied.Raise(particle);
}
}
