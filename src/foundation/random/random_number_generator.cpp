#include "foundation/random/random_number_generator.h"

#include "foundation/random/gaussian_random.h"

#include <limits>
#include <random>
#include <stdexcept>

namespace velmora
{
namespace
{
class SystemRandom : public IRandomNumberGenerator
{
public:
    explicit SystemRandom(unsigned seed)
        : _rand(seed)
    {
    }

    double NextDouble() override { return (_rand() >> 11) * 0x1.0p-53; }
    double NextGaussian() override { return _gaussianRandom.NextGaussian(0, 1); }
    int Next() override { return Next(0, std::numeric_limits<int>::max()); }
    int Next(int maxValue) override { return Next(0, maxValue); }
    int Next(int minValue, int maxValue) override
    {
        if (minValue > maxValue)
            throw std::out_of_range("minValue is greater than maxValue");
        return static_cast<int>(minValue +
                                static_cast<long long>(NextDouble() * (static_cast<double>(maxValue) - minValue)));
    }
    bool NextBool(int truePercentage) override { return NextDouble() < truePercentage / 100.0; }

private:
    std::mt19937_64 _rand;
    GaussianRandom _gaussianRandom{[this] { return NextDouble(); }};
};
}

std::shared_ptr<IRandomNumberGenerator> RandomNumberGeneratorProvider::Instance = MakeSystemRandom();

std::shared_ptr<IRandomNumberGenerator> MakeSystemRandom()
{
    return MakeSystemRandom(std::random_device{}());
}

std::shared_ptr<IRandomNumberGenerator> MakeSystemRandom(unsigned seed)
{
    return std::make_shared<SystemRandom>(seed);
}
}
