#pragma once

#include "engine/base/math.h"
#include "engine/input/key.h"

#include <string>
#include <vector>

namespace engine
{
enum class TouchPhase : int
{
    Began,
    Moved,
    Stationary,
    Ended,
    Cancelled
};

// A finger on the screen, from the frame in which it comes down to the one in which it is lifted.
struct Touch
{
    int id = 0;
    TouchPhase phase = TouchPhase::Began;
    Vec2 position;
    Vec2 delta; // since the last frame
    bool isMouse = false;
};

// What the player's hands do in this frame. A held left mouse button is touch 0. Points are pixels from the window's
// lower left corner.
class Input
{
public:
    static Vec2 MousePosition();
    // In the order in which they came down.
    static const std::vector<Touch>& Touches();
    // Steps of the wheel, up and to the right positive.
    static Vec2 Wheel();
    static bool IsHeld(Key key);
    static bool IsAnyHeld();
    static bool WentDown(Key key);
    static bool WentUp(Key key);
    // The letters, whatever keys they take.
    static const std::string& TypedText();

    // ---- What the devices report, or a test or a bot in their place. It counts from the next frame on; a quick
    // press and release are seen in two frames.
    static void Press(Vec2 point, int touch = 0, bool isMouse = false);
    static void Move(Vec2 point, int touch = 0);
    static void Release(int touch = 0);
    // All touches end without a meaning, as when the game goes to the background.
    static void CancelTouches();
    static void PressKey(Key key);
    static void ReleaseKey(Key key);
    static void TurnWheel(Vec2 steps);
    static void Type(std::string text);

    static void BeginFrame();
};
}
