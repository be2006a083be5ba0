/*
 * Feeds the aim input a position each tick for as long as a finger function is set. Follow starts
 * this, and Fire or GiveBack clears the function.
 */
#include "round/tutorials/aim_by_hand.h"

namespace velmora
{
void AimByHand::Tick()
{
    if (_endsWithTouch && GameInput::Instance->TouchCount() > 0)
        GiveBack();
    if (_finger)
        _input.SetManualTouchingPosition(_finger());
}

void AimByHand::Follow(Finger finger)
{
    _finger = std::move(finger);
    _endsWithTouch = false;
    _input.BeginAnew();
    Tick();
}

void AimByHand::FollowHand(Ref<HandTutorialView> hand)
{
    Follow([this, hand]
           { return hand ? std::optional(_camera.Main->WorldToScreen(hand->FocusPosition())) : std::nullopt; });
}

void AimByHand::FollowHandUntilTouch(Ref<HandTutorialView> hand)
{
    FollowHand(hand);
    // Set last, because Follow clears it.
    _endsWithTouch = true;
}

void AimByHand::Fire()
{
    // Cleared first, so that no later tick overwrites the empty position.
    _finger = nullptr;
    _endsWithTouch = false;
    _input.SetManualTouchingPosition({});
}

void AimByHand::GiveBack()
{
    if (!_finger)
        return;
    Fire();
    _input.BeginAnew();
}
}
