#include "foundation/random/gaussian_random.h"

#include <cmath>
#include <stdexcept>
#include <utility>

namespace velmora
{
double GaussianRandom::NextGaussian(double mu, double sigma)
{
    if (!(sigma > 0))
        throw std::out_of_range("sigma: Must be greater than zero.");
    if (std::exchange(_hasDeviate, false))
        return _storedDeviate * sigma + mu;

    constexpr int MaxMeaningfulTriesCount = 100;
    for (int i = 0; i < MaxMeaningfulTriesCount; i++)
    {
        double u = 2 * _random() - 1;
        double v = 2 * _random() - 1;
        double s = u * u + v * v;
        if (s >= 1 || s == 0)
            continue;
        double m = std::sqrt(-2 * std::log(s) / s);
        _storedDeviate = v * m;
        _hasDeviate = true;
        return u * m * sigma + mu;
    }
    throw std::out_of_range("tries: Tries count is too high, maxMeaningfulTriesCount=\"100\"");
}
}
