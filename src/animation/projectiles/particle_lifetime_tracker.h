#pragma once

#include "engine/tasks/task.h"
#include "engine/visuals/particle_system.h"
#include "game.h"

namespace velmora
{
// Tells of single particles of a system: a coin counts when it has flown its way.
class ParticleLifetimeTracker : public Component
{
public:
    static void Describe(Fields<ParticleLifetimeTracker>& fields);

    Event<const Particle&> ParticleBorn;
    // When the time it was born with is over, whatever has become of the system meanwhile.
    Event<const Particle&> ParticleDied;

protected:
    void LateUpdate() override;

private:
    Task<> WaitLifetime(Particle particle);

    Ref<ParticleSystem> _system;
    bool _callEventsOnce = false; // only the first birth and the first death in a frame are told
    bool _birthInvoked = false;
    bool _deathInvoked = false;
    unsigned _nextNumber = 0;
};
}
