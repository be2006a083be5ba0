#pragma once

#include <array>
#include <vector>

namespace engine
{
// A left and a right sample of a sound, from -1 to 1.
struct AudioFrame
{
    float left = 0;
    float right = 0;

    AudioFrame& operator+=(AudioFrame o) { return left += o.left, right += o.right, *this; }
};
constexpr AudioFrame operator*(AudioFrame frame, float f)
{
    return {frame.left * f, frame.right * f};
}

// The room around a sound: many echoes that grow dense and dull while they die away.
class Reverb
{
public:
    // How long it rings.
    Reverb(float seconds, int sampleRate);
    // Takes in a frame and gives back what the room answers.
    AudioFrame Next(AudioFrame frame);

private:
    class Echo
    {
    public:
        Echo(float delay, float seconds, int sampleRate);
        float Repeat(float sample);  // quieter and duller each time
        float Scatter(float sample); // all pitches equally loud, but smeared

    private:
        float Turn(float stored);

        std::vector<float> _samples;
        std::size_t _at = 0;
        float _feedback;
        float _dull = 0;
    };
    struct Side
    {
        std::vector<Echo> echoes, scatterers;
        float Next(float sample);
    };
    std::array<Side, 2> _sides;
};
}
