#pragma once

namespace engine
{
// Of every sound, in a second.
inline constexpr int SampleRate = 44100;

// What the left and the right ear hear at a moment, from -1 to 1.
struct AudioFrame
{
    float left = 0;
    float right = 0;

    constexpr AudioFrame& operator+=(AudioFrame o) { return left += o.left, right += o.right, *this; }
};
constexpr AudioFrame operator*(AudioFrame frame, float f)
{
    return {frame.left * f, frame.right * f};
}
}
