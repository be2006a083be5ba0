/*
 * Waits until no particle system below its object is alive. The systems are gathered once at the
 * start, and with none the condition holds at once.
 */
#include "grid/pop_effects/particles_pop_effect.h"

#include "engine/tasks/waits.h"
#include "engine/visuals/particle_system.h"

#include <algorithm>

namespace velmora
{
namespace
{
const RegisterComponent<ParticlesPopEffect> ParticlesPopEffectRegistered;
}

Task<> ParticlesPopEffect::PlayAsyncImplementation(GridItemId)
{
    auto systems = Object().GetAllInChildren<ParticleSystem>();
    co_await WaitUntil([=] { return std::ranges::none_of(systems, &ParticleSystem::IsAlive); }, Token());
}
}
