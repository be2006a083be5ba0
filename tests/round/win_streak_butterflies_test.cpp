/*
 * Checks which butterfly goes with a bubble: Red has its own, PurpleGreen takes that of its first
 * colour, and Pink gets the blue one.
 */
#include "round/win_streak/win_streak_butterflies.h"

#include <gtest/gtest.h>

namespace velmora
{
namespace
{
TEST(WinStreakButterflies, AreOfTheColourOfTheirBubble)
{
    using enum GridItemType;
    for (auto [bubble, butterfly] : std::initializer_list<std::pair<GridItemType, GridItemType>>{
             {Red, RedButterfly}, {PurpleGreen, PurpleButterfly}, {Pink, BlueButterfly}})
        EXPECT_EQ(WinStreakButterflies::ButterflyFor(bubble), butterfly) << EnumName(bubble);
}
}
}
