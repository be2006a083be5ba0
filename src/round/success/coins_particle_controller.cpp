/*
 * Attaches a coin particle system to the shots of the win animation and passes on each coin's
 * arrival as CoinTargetReached. The animation has to be announced before its shots play, so that
 * the coins are in place when the first shot dies.
 */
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
    // Ties the coins to the shots: one emits where the other's particles die.
    animation.Shots().AddDeathEmitter(_coins->Coins());
    // To the picture at the counter's left end: the number can be read all the time.
    SceneObject& goal = _topPanel.GoalsContainer();
    Rect counter = goal.LocalRect();
    // With x = -100 and height 50 the target lies at x = -80. Measured by height, it keeps its
    // distance from the left edge however wide the counter is.
    _coins->Attractor().SetTarget(goal.ToWorld({counter.x + counter.height * 0.4f, counter.Center().y}));
    _coins->LifetimeTracker().ParticleDied.Add(this, &CoinsParticleController::OnCoinArrived);
}
}
