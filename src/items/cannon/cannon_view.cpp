/*
 * Drives a cannon's animator and turns the calls of its clips into tasks. Each stage sets a
 * trigger and waits for a CompletionSource that a clip method completes. ExecuteAsync of the pop
 * executor goes through the stages in order: prepare, show the ball, let it burst, wait until it
 * has disappeared. Nothing here resets the completed moments, so a view serves for a single shot.
 */
#include "items/cannon/cannon_view.h"

#include "engine/tweens/tweens.h"
#include "foundation/animators/animation_events_delegate.h"
#include "foundation/sound/play_sound.h"

namespace velmora
{
namespace
{
const RegisterComponent<CannonView> CannonViewRegistered;

constexpr float RotationAngle = 720; // two turns as the ball flies off
constexpr const char* CannonDestroySoundName = "cannon_destroy";
}

void CannonView::Describe(Fields<CannonView>& fields)
{
    fields("projectile", &CannonView::_projectile);
    fields("bulletScaleTransform", &CannonView::_bulletScaleTransform);
    fields("bulletRotateTransform", &CannonView::_bulletRotateTransform);
    fields("bulletShootOriginTransform", &CannonView::_bulletShootOriginTransform);
    fields("cannonRotateTransform", &CannonView::_cannonRotateTransform);
    fields("animator", &CannonView::_animator);
    fields("appearBulletTrigger", &CannonView::_appearBulletTrigger);
    fields("disappearBulletTrigger", &CannonView::_disappearBulletTrigger);
    fields("disappearCannonTrigger", &CannonView::_disappearCannonTrigger);
    fields("shootCannonTrigger", &CannonView::_shootCannonTrigger);
    fields("rotationDuration", &CannonView::_rotationDuration);
    fields("scaleDuration", &CannonView::_scaleDuration);
    // The clips reach these private methods by the names given here, so a name has to change
    // together with the clips that use it. Without the call, the matching wait isn't completed.
    fields.Call("CannonShootAnimationFinished", &CannonView::CannonShootAnimationFinished);
    fields.Call("ProjectileDisappearing", &CannonView::ProjectileDisappearing);
    fields.Call("ProjectileDisappearedHandler", &CannonView::ProjectileDisappearedHandler);
    fields.Call("CannonDisappeared", &CannonView::CannonDisappeared);
}

// The parameter is a copy, and the wait relies on it sharing its state with the member that the
// clip completes.
Task<> CannonView::WaitFor(CompletionSource<> moment)
{
    // Clips that have forgotten to tell once keep nobody waiting again.
    if (!_isForgetful)
        co_await WaitForMomentAsync([=] { return moment.IsDone(); }, Token());
    // Updated after every call, also when the wait was skipped. If one moment is missed, the next
    // call doesn't wait; if that next moment turns out to be done already, later calls wait again.
    _isForgetful = !moment.IsDone();
}

Task<> CannonView::PrepareShootAsync()
{
    _animator->SetTrigger(_shootCannonTrigger);
    return WaitFor(_cannonShoot);
}

void CannonView::ShowProjectile()
{
    _animator->SetTrigger(_appearBulletTrigger);
    // Neither tween is awaited, so they run while the ball flies. With the default durations the
    // ball reaches full scale after 0.15 seconds, halfway through its 0.3 seconds of turning.
    Scale(*_bulletScaleTransform, 1, _scaleDuration);
    Rotate(*_bulletRotateTransform, RotationAngle, _rotationDuration, RotateMode::Full);
}

Task<> CannonView::PlayProjectileDisappearingAsync()
{
    _animator->SetTrigger(_disappearBulletTrigger);
    return WaitFor(_projectileDisappearing);
}

void CannonView::ProjectileDisappearing()
{
    // The cannon's vanishing is triggered before the result is set, so it is under way when the
    // waiting executor goes on to pop the view.
    _animator->SetTrigger(_disappearCannonTrigger);
    PlaySound(*_signalBus, CannonDestroySoundName, MixerGroups::FX);
    _projectileDisappearing.SetResult();
}

// Uses the same trigger as after a shot but waits for the cannon's own moment, since no ball was
// fired whose end could be awaited.
Task<> CannonView::AnimateDisappearAsync()
{
    _animator->SetTrigger(_disappearCannonTrigger);
    return WaitFor(_cannonDisappeared);
}
}
