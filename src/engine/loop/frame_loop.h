#pragma once

#include "engine/events/event.h"

namespace engine
{
// The frame: what the engine does sixty times a second, always in this order. The program calls it with the time
// that went by; tests call it as fast as they can.
class FrameLoop
{
public:
    // A longer frame, as after the game stood still, counts as this much game time.
    static constexpr double LongestFrame = 0.1;
    static constexpr double UsualFrame = 1.0 / 60;

    static void Step(double seconds = UsualFrame);
    // So many seconds of frames.
    static void Play(double seconds);

    // The picture is to be drawn.
    static inline Event<> Drawing;
    // The scenes are painted: a tool may cover them.
    static inline Event<> Covering;
    // It is complete, and neither shown nor saved yet: a console can still lie over it.
    static inline Event<> Drawn;
    // All is done for this frame: what was changed can be saved.
    static inline Event<> Ended;
};
}
