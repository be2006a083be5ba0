#pragma once

#include "engine/visuals/particle_system.h"
#include "game.h"

namespace velmora
{
// Particles and their shadows fly the same ways.
class ParticleAndShadowSynchronizer : public Component
{
public:
    static void Describe(Fields<ParticleAndShadowSynchronizer>& fields);

protected:
    void Awake() override;

private:
    Ref<ParticleSystem> _particleSystem;
    Ref<ParticleSystem> _shadowParticleSystem;
};
}
