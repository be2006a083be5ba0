/*
 * Moves the particles of a system towards a target in each LateUpdate() and turns its own object
 * to face that target. Nothing moves until SetTarget() has been called. The particles are changed
 * in place.
 */
#include "animation/projectiles/particle_attractor.h"

#include "engine/tasks/time.h"

#include <cmath>
#include <numbers>

namespace velmora
{
namespace
{
const RegisterComponent<ParticleAttractor> ParticleAttractorRegistered;
}

void ParticleAttractor::Describe(Fields<ParticleAttractor>& fields)
{
    fields("system", &ParticleAttractor::_system);
    fields("isExplosion", &ParticleAttractor::_isExplosion)("startDelay", &ParticleAttractor::_startDelay);
    fields("finishTimeOffset", &ParticleAttractor::_finishTimeOffset);
    fields("animator", &ParticleAttractor::_animator)("trigger", &ParticleAttractor::_trigger);
    fields("triggerRange", &ParticleAttractor::_triggerRange);
}

void ParticleAttractor::Awake()
{
    if (!_system)
        _system = Object().Get<ParticleSystem>();
}

bool ParticleAttractor::IsSteered(const Particle& particle) const
{
    // Lifetime minus remaining time is the age. With a start delay of 0.5, a particle that lives 2
    // seconds is steered once 1.5 or less remain.
    return !_isExplosion || particle.lifetime - particle.remaining >= _startDelay;
}

void ParticleAttractor::LateUpdate()
{
    if (!_system || !_target)
        return;
    // The target is kept in world space but the particles are placed in the system's own, so it is
    // converted once for the whole loop.
    Vec2 target = _system->FromWorld(*_target);
    for (Particle& particle : _system->Particles())
    {
        if (!IsSteered(particle))
            continue;
        float left = particle.remaining + _finishTimeOffset;
        // Covers this frame's share of the time left: with 0.5 seconds left and a frame of 0.1, a
        // fifth of the way. An offset of -0.2 makes a particle arrive 0.2 seconds before its end.
        // From then on the share is 1, which holds it on the target and avoids dividing by zero or
        // less.
        particle.position = Lerp(particle.position, target, left > Time::Delta ? Time::Delta / left : 1);
        // Checked for each steered particle in each frame, so the trigger may be set several times
        // while particles pass through the range.
        if (_animator && particle.remaining > _triggerRange.x && particle.remaining < _triggerRange.y)
            _animator->SetTrigger(_trigger);
    }
    // Its upper side looks there.
    Vec2 way = *_target - Object().Position();
    // atan2 measures from the x axis, so 90 degrees come off for the upper side: a target straight
    // above gives 90 - 90 = 0.
    Object().SetAngle(std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float> - 90);
}
}
