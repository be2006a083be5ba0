#pragma once

#include "engine/animation/animator.h"
#include "engine/events/signal_bus.h"
#include "game.h"

namespace velmora
{
// A cannon on the grid. Whoever pops it turns its barrel and lets the ball fly; the cannon's clips tell when they have
// come so far.
class CannonView : public Component
{
public:
    static void Describe(Fields<CannonView>& fields);
    void Construct(SignalBus& signalBus) { _signalBus = &signalBus; }

    SceneObject& Projectile() const { return *_projectile; }
    SceneObject& BulletShootOriginTransform() const { return *_bulletShootOriginTransform; }
    SceneObject& CannonRotateTransform() const { return *_cannonRotateTransform; }

    // Until the ball leaves the barrel.
    Task<> PrepareShootAsync();
    void ShowProjectile();
    // Until the ball has burst: the cannon begins to vanish then.
    Task<> PlayProjectileDisappearingAsync();
    // Until both are gone.
    Task<> ProjectileDisappeared() { return WaitFor(_projectileDisappeared); }
    // For a cannon with nothing to shoot at.
    Task<> AnimateDisappearAsync();

private:
    Task<> WaitFor(CompletionSource<> moment);

    // For the clips.
    void CannonShootAnimationFinished() { _cannonShoot.SetResult(); }
    void ProjectileDisappearing();
    void ProjectileDisappearedHandler() { _projectileDisappeared.SetResult(); }
    void CannonDisappeared() { _cannonDisappeared.SetResult(); }

    Ref<SceneObject> _projectile;
    Ref<SceneObject> _bulletScaleTransform;
    Ref<SceneObject> _bulletRotateTransform;
    Ref<SceneObject> _bulletShootOriginTransform;
    Ref<SceneObject> _cannonRotateTransform;
    Ref<Animator> _animator;
    std::string _appearBulletTrigger = "Appear_Bullet";
    std::string _disappearBulletTrigger = "Disappear_Bullet";
    std::string _disappearCannonTrigger = "Disappear";
    std::string _shootCannonTrigger = "Shoot";
    float _rotationDuration = 0.3f;
    float _scaleDuration = 0.15f;
    SignalBus* _signalBus = nullptr;
    bool _isForgetful = false;

    CompletionSource<> _cannonShoot;
    CompletionSource<> _projectileDisappearing;
    CompletionSource<> _projectileDisappeared;
    CompletionSource<> _cannonDisappeared;
};
}
