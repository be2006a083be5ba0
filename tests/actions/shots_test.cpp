/*
 * Checks what a shot does to the items around it, first without and then with a match. Each test
 * takes only the matchers it is about, so the expected lines show their effect without falling or
 * relocation.
 */
#include "actions/matchers/coins_grid_item_type_matcher.h"
#include "actions/matchers/destroy_have_no_neighbors_triggered_grid_items_matcher.h"
#include "actions/matchers/destroy_neighbors_of_triggered_grid_items_matcher.h"
#include "actions/matchers/destroy_triggered_grid_items_neighbors_to_matcher.h"
#include "actions/matchers/pop_by_neighbour_matched_matcher.h"
#include "actions/matchers/same_color_bubbles_matcher.h"
#include "tests/actions/game_rules.h"
#include "tests/actions/rule_book.h"

// What a shot does to those beside it.
namespace velmora
{
namespace
{
TEST(Shots, SetOffWhatTheyTouch)
{
    GameRules rules;
    // The second picture has two touched bubbles, and the rocket at 0_2 lies beside both; it still
    // pops once, by 0_1. The cannon is named 1_0.Cannon because its cell has two layers, of which
    // the cloud stays.
    ExpectPlays(rules.Take<DestroyHaveNoNeighborsTriggeredGridItemsMatcher, DestroyNeighborsOfTriggeredGridItemsMatcher,
                           DestroyTriggeredGridItemsNeighborsToMatcher>(),
                {
                    {"a shot beside nothing pops", R"(
                        B . . .
                         . .[R])",
                     "0: Pop 2_1 by 2_1"},
                    {"helpers go off, seen through a cloud, each once", R"(
                        r c
                        [B]. R
                         r[B].
                        r=RocketLeft c=Cannon+Cloud)",
                     R"(
                        0: Pop 0_0 by 0_1
                        0: Pop 1_0.Cannon by 0_1
                        0: Pop 0_2 by 0_1)"},
                    {"an egg takes the shot with it", R"(
                        e G
                        [B].
                        e=Egg)",
                     R"(
                        0: Pop 0_0 by 0_1
                        0: Pop 0_1 by 0_1)"},
                });
}

TEST(Shots, MatchesBreakIceAndTakeCoins)
{
    GameRules rules;
    // Hits are listed by the matched bubble that deals them, so one item can appear several times:
    // the ice at 1_1 is hit by 0_1 and by 1_0, while 0_0 has nothing else beside it and gets no
    // line. In the second picture the third red is under ice, and two free ones are no match. In
    // the third, one red and two coins make up the three, and the coins then also hit each other.
    ExpectPlays(rules.Take<SameColorBubblesMatcher, PopByNeighbourMatchedMatcher, CoinsGridItemTypeMatcher>(),
                {
                    {"each matched bubble hits what is beside it", R"(
                        R R c
                        [R]i .
                        i=Red+IceHalf c=Coin)",
                     R"(
                        0: SequentialPop 0_1 0_0 1_0 by 0_1, match
                        0: Pop 1_1.IceHalf by 0_1
                        0: Pop 2_0 1_1.IceHalf by 1_0)"},
                    {"without a match the ice stays", R"(
                        R G
                        [R]i
                        i=Red+IceHalf)",
                     ""},
                    {"a shot pops with the coins it touches, which count as a match", R"(
                        c c G
                        [R]i .
                        c=Coin i=IceFull)",
                     R"(
                        0: SequentialPop 0_0 1_0 0_1 by 0_1, match
                        0: Pop 1_0 by 0_0
                        0: Pop 0_0 1_1 by 1_0
                        0: Pop 0_0 1_0 1_1 by 0_1)"},
                });
}
}
}
