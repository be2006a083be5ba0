/*
 * Replaces the game's random number generator with a list of numbers for as long as an object
 * lives. The constructor installs the script and keeps the generator it found, and the destructor
 * puts that one back, so nested scripts must end in reverse order. Drawing too many numbers
 * throws, and leaving some over fails the test.
 */
#pragma once

#include "foundation/random/random_number_generator.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <deque>

namespace velmora
{
// Chance by script: as long as it lives, the game draws these numbers, in this order, and exactly as many.
// NextDouble() and NextGaussian() give them as they are, Next() and NextBool() as whole numbers.
class ScriptedRandom
{
public:
    explicit ScriptedRandom(std::deque<double> draws)
        : _script(std::make_shared<Script>())
        , _before(std::exchange(RandomNumberGeneratorProvider::Instance, _script))
    {
        _script->draws = std::move(draws);
    }
    ~ScriptedRandom()
    {
        RandomNumberGeneratorProvider::Instance = _before;
        EXPECT_EQ(_script->draws.size(), 0u) << "draws that the game didn't make";
    }
    // A copy would restore the generator and count the leftover draws a second time.
    ScriptedRandom(const ScriptedRandom&) = delete;

private:
    struct Script : IRandomNumberGenerator
    {
        std::deque<double> draws;

        double NextDouble() override
        {
            if (draws.empty())
                throw std::logic_error("The game draws a random number more than the script has");
            double draw = draws.front();
            draws.pop_front();
            return draw;
        }
        double NextGaussian() override { return NextDouble(); }
        int Next() override { return static_cast<int>(NextDouble()); }
        int Next(int minValue, int maxValue) override
        {
            int draw = Next();
            // The upper bound is exclusive, so Next(5) accepts 0 to 4. Where both bounds are
            // equal, that one value is still allowed.
            if (draw < minValue || draw >= std::max(maxValue, minValue + 1))
                throw std::logic_error(
                    fmt::format("The script has {} where the game draws from {} up to {}", draw, minValue, maxValue));
            return draw;
        }
        int Next(int maxValue) override { return Next(0, maxValue); }
        // The draw is cut to a whole number first, so 0.5 gives false.
        bool NextBool(int) override { return Next() != 0; }
    };

    std::shared_ptr<Script> _script;
    std::shared_ptr<IRandomNumberGenerator> _before;
};
}
