#pragma once

#include "round/tutorials/level_lessons.h"
#include "shooting/aim/aim_input.h"
#include "tutorials/hand_tutorial_view.h"

namespace velmora
{
// Aims in the player's place, so that the game itself draws where a shot would go. It ticks before the aim does, which
// sees each position in the same frame.
class AimByHand : public ITickable
{
public:
    using Finger = std::function<std::optional<Vec2>()>; // on the screen

    AimByHand(AimInput& input, const CameraModel& camera)
        : _input(input)
        , _camera(camera)
    {
    }

    void Tick() override;
    void Follow(Finger finger);
    void FollowHand(Ref<HandTutorialView> hand);
    // The same, until the player touches the screen: that touch is theirs already.
    void FollowHandUntilTouch(Ref<HandTutorialView> hand);
    // Holds it where nothing can be hit, so that lifting a finger shoots nothing.
    void Rest()
    {
        Follow([] { return Vec2{-1, -1}; });
    }
    // Shoots where it aims.
    void Fire();
    // The player aims again, from the beginning.
    void GiveBack();

private:
    AimInput& _input;
    const CameraModel& _camera;
    Finger _finger;
    bool _endsWithTouch = false;
};
}
