#pragma once

#include "engine/visuals/particle_system.h"
#include "game.h"

namespace velmora
{
// Tells of every rocket over a won level as it goes its way.
class LevelCompleteAnimationParticleLifetimeTracker : public Component
{
public:
    static void Describe(Fields<LevelCompleteAnimationParticleLifetimeTracker>& fields);

    Event<const Particle&> ParticleBorn;
    Event<const Particle&> ParticleHalfLifetimePassed;
    Event<const Particle&> ParticleDying; // in the next frame

protected:
    void Awake() override;
    void LateUpdate() override;

private:
    Ref<ParticleSystem> _particleSystem; // on the same object, unless told otherwise
};
}
