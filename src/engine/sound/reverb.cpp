/*
 * Answers each frame with the echoes of the ones before it. Left and right are averaged first, and
 * both sides work on that same sample: eight echoes repeat it side by side, and their sum runs
 * through four scatterers in a row. The second side's delays are a little longer, which makes the
 * two ears differ.
 */
#include "engine/sound/reverb.h"

#include <cmath>

namespace engine
{
namespace
{
// Seconds that have no common measure, so that the echoes never fall together.
constexpr float Delays[] = {0.0253f, 0.0269f, 0.0290f, 0.0307f, 0.0322f, 0.0338f, 0.0353f, 0.0367f};
constexpr float Scatterings[] = {0.0126f, 0.0100f, 0.0077f, 0.0051f};
constexpr float SidesApart = 0.0005f;
constexpr float Brightness = 0.65f;
}

// A sound comes round every "delay" seconds and should be down to a thousandth after "seconds".
// With 0.025 and 1 that is 40 rounds of 0.841 each.
Reverb::Echo::Echo(float delay, float seconds)
    : _samples(static_cast<std::size_t>(delay * SampleRate))
    , _feedback(std::pow(0.001f, delay / seconds))
{
}

void Reverb::Echo::Store(float sample)
{
    _samples[_at] = sample;
    if (++_at == _samples.size())
        _at = 0;
}

float Reverb::Echo::Repeat(float sample)
{
    // The oldest sample, stored one full round ago. It has to be read before Store overwrites it.
    float echo = _samples[_at];
    _dull += (echo - _dull) * Brightness;
    Store(sample + _dull * _feedback);
    return echo;
}

float Reverb::Echo::Scatter(float sample)
{
    float echo = _samples[_at];
    Store(sample + echo * 0.5f);
    return echo - sample;
}

float Reverb::Side::Next(float sample)
{
    float sum = 0;
    for (auto& echo : echoes)
        sum += echo.Repeat(sample);
    for (auto& scatterer : scatterers)
        sum = scatterer.Scatter(sum);
    return sum / static_cast<float>(echoes.size());
}

Reverb::Reverb(float seconds)
{
    for (std::size_t side = 0; side < _sides.size(); side++)
    {
        float apart = static_cast<float>(side) * SidesApart;
        for (float delay : Delays)
            _sides[side].echoes.emplace_back(delay + apart, seconds);
        for (float delay : Scatterings)
            _sides[side].scatterers.emplace_back(delay + apart, seconds);
    }
}

AudioFrame Reverb::Next(AudioFrame frame)
{
    float sample = (frame.left + frame.right) / 2;
    return {_sides[0].Next(sample), _sides[1].Next(sample)};
}
}
