/*
 * Checks that a number option fits a 64-bit amount into the int behind it.
 */
#include "foundation/debug/base_debug_options_model.h"

#include <gtest/gtest.h>

namespace velmora
{
namespace
{
struct Purse : BaseDebugOptionsModel
{
    int coins = 0;
    std::vector<ConsoleOption> ConsoleOptions() override
    {
        return {Number("Purse", "Coins", [this] { return coins; }, [this](int amount) { coins = amount; })};
    }
};

TEST(DebugOptions, AnAbsurdAmountIsNoDebt)
{
    Purse purse;
    auto option = purse.ConsoleOptions().front();
    // This is above the int maximum of 2147483647; plain wrapping would leave -1294967296 coins, a
    // debt.
    option.set(std::int64_t{3'000'000'000});
    EXPECT_EQ(purse.coins, std::numeric_limits<int>::max());
    option.set(std::int64_t{12});
    EXPECT_EQ(purse.coins, 12);
}
}
}
