#pragma once

#include "engine/animation/animator.h"
#include "engine/visuals/particle_system.h"
#include "game.h"

#include <optional>

namespace velmora
{
// Pulls a system's particles to a place, so that each is there shortly before its time is over: coins on their way to
// their counter.
class ParticleAttractor : public Component
{
public:
    static void Describe(Fields<ParticleAttractor>& fields);
    void SetTarget(Vec2 world) { _target = world; }

protected:
    void Awake() override;
    void LateUpdate() override;

private:
    bool IsSteered(const Particle& particle) const;

    Ref<ParticleSystem> _system; // on the same object, unless told otherwise
    std::optional<Vec2> _target;
    bool _isExplosion = false; // they fly apart first,
    float _startDelay = 0.5f;  // for so long
    float _finishTimeOffset = -0.2f;
    // What a particle sets off when so little of its time is left.
    Ref<Animator> _animator;
    std::string _trigger;
    Vec2 _triggerRange{0.08f, 0.1f};
};
}
