#pragma once

namespace engine
{
// The frame's clocks, in seconds. The loop moves them on; everybody else reads.
struct Time
{
    static inline double Now = 0;     // game time since the start: stands still while paused
    static inline double RealNow = 0; // since the start, whatever the game does
    static inline float Delta = 0;    // game time of this frame
    static inline float RealDelta = 0;
    static inline float Scale = 1; // 0 pauses the game
    static inline long Frame = 0;
    static constexpr float FixedDelta = 0.02f;
};
}
