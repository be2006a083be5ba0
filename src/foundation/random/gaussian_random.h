#pragma once

#include "game.h"

#include <functional>

namespace velmora
{
// Normally distributed numbers out of uniform ones. They come in pairs, so the second is kept for the next call.
class GaussianRandom final
{
public:
    explicit GaussianRandom(std::function<double()> nextUniform)
        : _random(std::move(nextUniform))
    {
    }

    double NextGaussian(double mu, double sigma);

private:
    std::function<double()> _random;
    bool _hasDeviate = false;
    double _storedDeviate = 0;
};
}
