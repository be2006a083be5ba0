#pragma once

#include "engine/animation/animator.h"
#include "foundation/animators/animation_events_delegate.h"
#include "round/success/level_complete_animation_particle_lifetime_tracker.h"

namespace velmora
{
// The cheer over a won level: a banner, and the more rockets the more shots are left.
class LevelCompleteAnimation : public Component
{
public:
    static void Describe(Fields<LevelCompleteAnimation>& fields);

    // So long the shots that are left take to go off.
    float ShootingDuration() const { return _shots->Duration(); }
    ParticleSystem& Shots() const { return *_shots; }
    LevelCompleteAnimationParticleLifetimeTracker& ParticleLifetimeTracker() const { return *_particleLifetimeTracker; }
    // Until its clip says that all was seen.
    Task<> PlayAsync(int shotsLeft, CancellationToken token);

private:
    Ref<ParticleSystem> _shots;
    Ref<LevelCompleteAnimationParticleLifetimeTracker> _particleLifetimeTracker;
    Ref<Animator> _animator;
    Ref<AnimationEventsDelegate> _animationEventsDelegate;
};
}
