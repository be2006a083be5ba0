#include "items/type_changers/particle_and_shadow_synchronizer.h"

#include <random>

namespace velmora
{
namespace
{
const RegisterComponent<ParticleAndShadowSynchronizer> ParticleAndShadowSynchronizerRegistered;
}

void ParticleAndShadowSynchronizer::Describe(Fields<ParticleAndShadowSynchronizer>& fields)
{
    fields("particleSystem", &ParticleAndShadowSynchronizer::_particleSystem);
    fields("shadowParticleSystem", &ParticleAndShadowSynchronizer::_shadowParticleSystem);
}

void ParticleAndShadowSynchronizer::Awake()
{
    unsigned seed = std::random_device()();
    _particleSystem->SetSeed(seed);
    _shadowParticleSystem->SetSeed(seed);
}
}
