#pragma once

#include "engine/widgets/pointer.h"
#include "foundation/input/game_input.h"

#include <algorithm>
#include <optional>

namespace velmora
{
// The finger that aims. A tutorial or a bot can put one on the screen itself.
class AimInput
{
public:
    // Whether it is down. Its position is the latest one, also when it has been lifted.
    bool TryGetTouchingPosition(Vec2& position) const
    {
        auto& input = *GameInput::Instance;
        position = _manualTouchingPosition.value_or(input.MousePosition());
        return _manualTouchingPosition || input.GetKey(Key::LeftMouse);
    }
    // The touch came to nothing, as when the game goes to the background.
    static bool IsTouchCancelled()
    {
        return std::ranges::any_of(Input::Touches(), [](auto& touch) { return touch.phase == TouchPhase::Cancelled; });
    }
    // A mouse stays where it is when its button is let go, a finger may slip.
    static bool IsMouse() { return std::ranges::any_of(Input::Touches(), &Touch::isMouse); }
    void SetManualTouchingPosition(std::optional<Vec2> position) { _manualTouchingPosition = position; }
    // Another finger aims from now on: what was aimed at before is forgotten and not shot.
    void BeginAnew() { _finger++; }
    int Finger() const { return _finger; }

private:
    int _finger = 0;
    std::optional<Vec2> _manualTouchingPosition;
};

// Whether the finger means a button or the like, and not the grid.
struct AimShared
{
    static bool IsTouchOverUI(Vec2 screenPosition)
    {
        return !Pointer::IsMeant() || Pointer::IsOverWidget(screenPosition);
    }
};
}
