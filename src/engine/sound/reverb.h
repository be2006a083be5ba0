#pragma once

#include "engine/sound/audio_frame.h"

#include <array>
#include <vector>

namespace engine
{
// The room around a sound: many echoes that grow dense and dull while they die away.
class Reverb
{
public:
    // How long it rings.
    explicit Reverb(float seconds);
    // Takes in a frame and gives back what the room answers.
    AudioFrame Next(AudioFrame frame);

private:
    class Echo
    {
    public:
        Echo(float delay, float seconds);
        float Repeat(float sample);  // quieter and duller each time
        float Scatter(float sample); // all pitches equally loud, but smeared

    private:
        void Store(float sample);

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
