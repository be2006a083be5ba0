#pragma once

#include "engine/scene/component_type.h"
#include "engine/tasks/task.h"
#include "engine/visuals/particle_system.h"
#include "game.h"

namespace velmora
{
// The cheer over a won level: a banner, and a rocket for every shot that is left.
class LevelCompleteAnimation : public Component
{
public:
    static void Describe(Fields<LevelCompleteAnimation>& fields);

    // So long the shots that are left take to go off.
    float ShootingDuration() const { return _shootingDuration; }
    ParticleSystem& Shots() const { return *_shots; }
    Task<> PlayAsync(int shotsLeft, CancellationToken token);

private:
    Ref<ParticleSystem> _shots;
    Ref<SceneObject> _banner;
    float _shootingDuration = 1.6f;
};
}
