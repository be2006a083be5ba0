/*
 * Checks which bubbles pop as a colour match and which then fall, by comparing pictures of a grid
 * with the actions that the rules give. Square brackets mark the shot, and cells are written
 * column_row, counted from the top left. The match rule is tried alone first; for falls three
 * rules play together, so the falling rule starts from what the match popped and the last one pops
 * certain items instead of letting them fall.
 */
#include "actions/matchers/destroy_falling_grid_items_matcher.h"
#include "actions/matchers/falling_bubbles_matcher.h"
#include "actions/matchers/grid_item_color_determiner.h"
#include "actions/matchers/same_color_bubbles_matcher.h"
#include "tests/actions/rule_book.h"

namespace velmora
{
namespace
{
// The order of the fields matters: the configs and Checker come before the rules built from them.
// The TestLevel base is complete by then, so its Positions can be used.
struct Rules : TestLevel
{
    DestroyableBubblesConfig Destroyable;
    DestroyableFallingGridItemsConfig PopWhenFalling;
    FallingBubblesChecker Checker{*this, Positions};
    SameColorBubblesMatcher Matches{*this};
    FallingBubblesMatcher Falling{Destroyable, Checker};
    DestroyFallingGridItemsMatcher FallingPops{PopWhenFalling};
};

TEST(ColourMatch, PopsGroupsOfTheColour)
{
    Rules rules;
    // Three is the least that pops, counted over the whole group: in B[m]R blue and red each come
    // to two with m, but together they make three. Reached from a blue shot, m counts as blue and
    // the reds behind it stay. In the second picture the blue column cuts off the reds at 2_0 and
    // 2_1, so they stay too.
    ExpectPlays({&rules.Matches}, {
                                      {"two are too few", R"(
                                          R B B
                                         [R]. .)",
                                       ""},
                                      {"three pop, from the shot outwards", R"(
                                          R B R
                                           R B R
                                          [R]. .)",
                                       "0: SequentialPop 0_2 0_1 0_0 by 0_2, match"},
                                      {"two shots in one group pop it once", R"(
                                         [R]R[R])",
                                       "0: SequentialPop 0_0 1_0 2_0 by 0_0, match"},
                                      {"a cloud hides nothing, poison and chains pop in the bubble's place", R"(
                                         [B]c p h
                                          c=Blue+Cloud p=Blue+Poisoned h=Blue+ChainLeft)",
                                       "0: SequentialPop 0_0 1_0.Blue 2_0.Poisoned 3_0.ChainLeft by 0_0, match"},
                                      {"two colours don't lead on to the other colour", R"(
                                         [B]m R R
                                          B . . .
                                          m=BlueRed)",
                                       "0: SequentialPop 0_0 1_0 0_1 by 0_0, match"},
                                      {"a shot of two colours takes both", R"(
                                          B[m]R
                                          m=BlueRed)",
                                       "0: SequentialPop 1_0 0_0 2_0 by 1_0, match"},
                                      {"a shot that the search doesn't see matches nothing", R"(
                                         [o]o o
                                          o=Otter)",
                                       ""},
                                  });
}

TEST(ColourMatch, CanBeAskedForSmallerGroups)
{
    Rules rules;
    Picture grid(R"(
        [R]R B[x]x
        x=Rock)");
    auto sizes = [&](LowestMatch lowest)
    {
        std::vector<std::size_t> sizes;
        for (auto& action : rules.Matches.BubblesActionVos(grid.Touched, grid.Field, lowest))
            sizes.push_back(action->GridItemIds.size());
        return sizes;
    };
    EXPECT_EQ(sizes(LowestMatch::FromSettings), (std::vector<std::size_t>{}));
    // With a limit of two both touched pairs count, the red one and the rocks, though rocks have
    // no colour.
    EXPECT_EQ(sizes(LowestMatch::OneLess), (std::vector<std::size_t>{2, 2}));
    EXPECT_EQ(sizes(LowestMatch::Ignored), (std::vector<std::size_t>{2}));
}

TEST(ColourMatch, OfEqualCountsTheFirstColourIsTheMostFrequent)
{
    using enum GridItemType;
    // A two-coloured bubble counts for both its colours, so blue and red come to 2 each and Blue
    // is met first. Below, the fruit and the creature count as red, which wins by 3 to 2.
    EXPECT_EQ(GridItemColorDeterminer::GetMostFrequentColor({Blue, BlueRed, Red}), Blue);
    EXPECT_EQ(GridItemColorDeterminer::GetMostFrequentColor({Blue, RedFruit, BlueRed, RedCreature}), Red);
}

TEST(Falling, WhatLostItsHoldFalls)
{
    Rules rules;
    // In the first picture the pop at 0_1 lets go of 0_2 and, through it, 0_3, while the green at
    // 2_1 hangs on 2_0 in the top row. A fall names the cells it hung on: 1_2 only 1_1, but 4_2
    // both 3_1 and 4_1. Coin and poison are taken out of the fall to pop, and the blue that was
    // poisoned falls alone. In the last picture the greens from row 2 down hold with nothing above
    // them.
    ExpectPlays({&rules.Matches, &rules.Falling, &rules.FallingPops},
                {
                    {"what hung on the group falls, layer by layer", R"(
                        R R G
                        [R]. G
                         c . .
                          B . .
                        c=Blue+Cloud)",
                     R"(
                        0: SequentialPop 0_1 0_0 1_0 by 0_1, match
                        0: Fall 0_2.Blue 0_2.Cloud 0_3 by 0_1)"},
                    {"a snowflake holds like the ceiling", R"(
                        R R G
                        [R]. .
                         B . .
                          s . .
                         B . .
                        s=Snowflake)",
                     "0: SequentialPop 0_1 0_0 1_0 by 0_1, match"},
                    {"two groups fall apart from each other", R"(
                         G R . . R G
                          .[R]R R R .
                         . B . . Y .)",
                     R"(
                        0: SequentialPop 1_1 1_0 2_1 3_1 4_0 4_1 by 1_1, match
                        0: Fall 1_2 by 1_1
                        0: Fall 4_2 by 3_1 4_1)"},
                    {"poison and coins pop where they come loose", R"(
                        R R G
                        [R]. .
                         c p .
                        c=Coin p=Blue+Poisoned)",
                     R"(
                        0: SequentialPop 0_1 0_0 1_0 by 0_1, match
                        0: Pop 0_2 by 0_1
                        0: Pop 1_2.Poisoned by 0_1
                        0: Fall 1_2.Blue by 0_1 0_2)"},
                    {"below a ceiling the row under it holds",
                     R"(
                         . . .
                          . . .
                         R R G
                         [R]. G
                         B . .)",
                     R"(
                        0: SequentialPop 0_3 0_2 1_2 by 0_3, match
                        0: Fall 0_4 by 0_3)",
                     {},
                     1},
                });
}
}
}
