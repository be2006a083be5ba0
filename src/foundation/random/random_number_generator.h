#pragma once

#include "game.h"

#include <memory>

namespace velmora
{
// The chance in the game's rules: colours drawn, shuffles, simulated rivals. One source for all of it, so that
// a test or a replay can put its own in its place.
class IRandomNumberGenerator
{
public:
    virtual ~IRandomNumberGenerator() = default;
    virtual double NextDouble() = 0;                  // in [0, 1)
    virtual double NextGaussian() = 0;                // mean 0, standard deviation 1
    virtual int Next() = 0;                           // from 0 up to but without the largest int
    virtual int Next(int minValue, int maxValue) = 0; // the upper bound is never drawn; equal bounds give minValue
    virtual int Next(int maxValue) = 0;               // in [0, maxValue); 0 gives 0
    virtual bool NextBool(int truePercentage) = 0;
};

// Where everybody draws from.
struct RandomNumberGeneratorProvider
{
    static std::shared_ptr<IRandomNumberGenerator> Instance;
};

// A generator seeded by the clock, or by a number for a game that can be repeated.
std::shared_ptr<IRandomNumberGenerator> MakeSystemRandom();
std::shared_ptr<IRandomNumberGenerator> MakeSystemRandom(unsigned seed);
}
