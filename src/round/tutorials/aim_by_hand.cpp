#include "round/tutorials/aim_by_hand.h"

namespace velmora
{
void AimByHand::Tick()
{
    if (_finger)
        _input.SetManualTouchingPosition(_finger());
}

void AimByHand::Follow(Finger finger)
{
    _finger = std::move(finger);
    _input.BeginAnew();
    Tick();
}

void AimByHand::FollowHand(Ref<HandTutorialView> hand)
{
    Follow([this, hand]
           { return hand ? std::optional(_camera.Main->WorldToScreen(hand->FocusPosition())) : std::nullopt; });
}

void AimByHand::Fire()
{
    _finger = nullptr;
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
