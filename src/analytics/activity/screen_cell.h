#pragma once

#include "engine/drawing/screen.h"
#include "engine/text/numbers.h"
#include "game.h"

namespace velmora
{
// Where on the screen somebody tapped, in tenths of its width and fifteenths of its height from the lower left corner.
struct ScreenCell
{
    static constexpr int BlocksInWidth = 10;
    static constexpr int BlocksInHeight = 15;

    static Vec2Int At(Vec2 point)
    {
        return {static_cast<int>(RoundToEven(point.x / (Screen::Size.x / BlocksInWidth))),
                static_cast<int>(RoundToEven(point.y / (Screen::Size.y / BlocksInHeight)))};
    }
    static bool IsOnScreen(Vec2 point)
    {
        return point.x >= 0 && point.x < Screen::Size.x && point.y >= 0 && point.y < Screen::Size.y;
    }
};
}
