#pragma once

#include "animation/effect.h"
#include "shooting/i_bubble_shooter_controller.h"

namespace velmora
{
// How a booster looks in the shooter: while it waits, as it comes, and as it is fired.
class BoosterShooterAnimator : public Component
{
public:
    static void Describe(Fields<BoosterShooterAnimator>& fields);

    Task<> AppearAsync() { return _appearEffect->PlayAsync(Token()); }
    Task<> ShootAsync(CancellationToken token) { return _shootEffect->PlayAsync(std::move(token)); }

protected:
    void Start() override { Forget(_initEffect->PlayAsync(Token())); }

private:
    Ref<Effect> _initEffect;
    Ref<Effect> _appearEffect;
    Ref<Effect> _shootEffect;
};

// On the bubble of a booster that the player puts into the shooter.
class BoosterView : public Component, public IShooterAsyncInitialize
{
public:
    static void Describe(Fields<BoosterView>& fields);
    Task<> Initialize() override { return _shooterAnimator->AppearAsync(); }

protected:
    Ref<BoosterShooterAnimator> _shooterAnimator;
};
}
