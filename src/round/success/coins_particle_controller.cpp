#include "round/success/coins_particle_controller.h"

#include "round/success/level_complete_animation.h"

namespace velmora
{
namespace
{
const RegisterComponent<AttractingCoins> AttractingCoinsRegistered;
}

void AttractingCoins::Describe(Fields<AttractingCoins>& fields)
{
    fields("attractor", &AttractingCoins::_attractor)("lifetimeTracker", &AttractingCoins::_lifetimeTracker);
    fields("coins", &AttractingCoins::_coins);
}

void CoinsParticleController::Initialize()
{
    _celebration.LevelCompleteAnimationSpawned.Add(this, &CoinsParticleController::OnAnimationSpawned);
}

void CoinsParticleController::OnAnimationSpawned(LevelCompleteAnimation& animation)
{
    _coins = _template.Create(&animation.Shots().Object());
    _coins->Object().SetLocalScale(1);
    animation.Shots().AddDeathEmitter(_coins->Coins());
    SceneObject& goal = _topPanel.GoalsContainer();
    _coins->Attractor().SetTarget(goal.ToWorld(goal.LocalRect().Center()));
    _coins->LifetimeTracker().ParticleDied.Add(this, &CoinsParticleController::OnCoinArrived);
}
}
