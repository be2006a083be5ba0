/*
 * Checks what a match or a shot leaves behind it: clouds that lift, items that lose their support,
 * bubbles that fall, guests left alone, and poison or ice that spreads. Each test takes the rule
 * under test together with those that cause the loss, then plays pictured grids and compares the
 * actions. The order in front of an action matters here: -1 comes before the match at 0, and
 * spreading comes at 20000, after all of it. An empty expected text means that nothing is to
 * happen.
 */
#include "actions/matchers/destroy_just_lost_neighbors_grid_items_matcher.h"
#include "actions/matchers/destroy_just_lost_same_coordinate_grid_items_matcher.h"
#include "actions/matchers/destroy_left_only_grid_items_matcher.h"
#include "actions/matchers/falling_bubbles_matcher.h"
#include "actions/matchers/same_color_bubbles_matcher.h"
#include "actions/matchers/spreading_bubbles_matcher.h"
#include "actions/matchers/uncover_matchers.h"
#include "tests/actions/game_rules.h"
#include "tests/actions/rule_book.h"

// What follows when items are gone.
namespace velmora
{
namespace
{
// A cloud beside or on the way of the shot lifts at -1, before the pops; one that just borders
// another matched bubble lifts at 0 and names that bubble. Only real bubbles pass this on: 3_0 in
// the first two cases borders a cloud and keeps its own.
TEST(Consequences, Clouds)
{
    GameRules rules;
    // In the fourth case the cloud at 0_2 doesn't touch the shot at 1_1, so it lifts at 0 by the
    // matched 0_1. In the last one it does touch the shot at 0_1 and lifts at -1. The clouds 0_3
    // and 0_4 then go at 0, both by 0_2, although 0_4 doesn't border it, while the bubble at 0_5
    // falls by its own neighbour 0_4. Clouds without a hold are uncovered, they don't fall.
    ExpectPlays(rules.Take<SameColorBubblesMatcher, FallingBubblesMatcher, UncoverActionsCleaner,
                           UncoverTriggeredGridItemsMatcher, UncoverDestroyedGridItemsMatcher,
                           UncoverNeighborsToDestroyedGridItemsMatcher,
                           UncoverPaintAndChangeGridItemTypeGridItemsMatcher, UncoverFallingGridItemsMatcher>(),
                {
                    {"beside a shot that matches nothing they go with its impact", R"(
                R G c c
                 .[B]. .
                c=Green+Cloud)",
                     "-1: Uncover 2_0.Cloud by 1_1"},
                    {"over and beside a match, but not beside other clouds", R"(
                a R c d
                [R]. . .
                a=Red+Cloud c=Green+Cloud d=Green+Cloud)",
                     R"(
                -1: Uncover 0_0.Cloud by 0_1
                0: SequentialPop 0_1 0_0.Red 1_0 by 0_1, match
                0: Uncover 2_0.Cloud by 1_0)"},
                    {"what falls loses them", R"(
                R R G G
                [R]. . .
                 a . . .
                a=Green+Cloud)",
                     R"(
                -1: Uncover 0_2.Cloud by 0_1
                0: SequentialPop 0_1 0_0 1_0 by 0_1, match
                0: Fall 0_2.Green by 0_1)"},
                    {"one doesn't wait for what hangs on it", R"(
                B B . G
                 B[B]. .
                c . . .
                 G . . .
                c=Cloud)",
                     R"(
                0: SequentialPop 1_1 1_0 0_0 0_1 by 1_1, match
                0: Fall 0_3 by 0_2
                0: Uncover 0_2 by 0_1)"},
                    {"those that hang on clouds go with them", R"(
                R R . G
                [R]. . .
                c . . .
                 c . . .
                c . . .
                 G . . .
                c=Cloud)",
                     R"(
                -1: Uncover 0_2 by 0_1
                0: SequentialPop 0_1 0_0 1_0 by 0_1, match
                0: Fall 0_5 by 0_4
                0: Uncover 0_3 by 0_2
                0: Uncover 0_4 by 0_2)"},
                });
}

TEST(Consequences, WhatLosesItsSupportGoes)
{
    GameRules rules;
    // What sits on a bubble goes by the layer under it, so the trigger of 0_0.Otter is 0_0.Red. A
    // snowflake goes by the neighbour it lost. In the second case 1_1 loses 0_1 but still borders
    // the Green at 2_0, and 2_2 borders 3_2, so both stay. The falling rule isn't taken, so the
    // loose Green at 3_2 of the last case causes no action.
    ExpectPlays(rules.Take<SameColorBubblesMatcher, DestroyJustLostSameCoordinateGridItemsMatcher,
                           DestroyJustLostNeighborsGridItemsMatcher>(),
                {
                    {"a hat and an opened golem sit on a bubble, a bubble doesn't", R"(
                        a R G G
                        [R]b . .
                        a=Red+Otter b=Red+GolemOpened)",
                     R"(
                        0: SequentialPop 0_1 0_0.Red 1_0 1_1.Red by 0_1, match
                        0: Pop 0_0.Otter by 0_0.Red
                        0: Pop 1_1.GolemOpened by 1_1.Red)"},
                    {"a snowflake needs a neighbour", R"(
                        R . G G
                        [R]s . .
                        R . s G
                        s=Snowflake)",
                     "0: SequentialPop 0_1 0_0 0_2 by 0_1, match"},
                    {"a snowflake without one goes", R"(
                        R . . G
                        [R]s . .
                        R . . G
                        s=Snowflake)",
                     R"(
                        0: SequentialPop 0_1 0_0 0_2 by 0_1, match
                        0: Pop 1_1 by 0_1)"},
                });
}

// The colour rule isn't taken, so the three Reds don't pop and the snowflake goes without any
// match. It has no neighbour to begin with, hence a pop without a trigger. The Blue below it then
// falls, with the snowflake as its trigger.
TEST(Consequences, ABubbleFallsWithTheSnowflakeThatHeldIt)
{
    GameRules rules;
    ExpectPlays(rules.Take<DestroyJustLostNeighborsGridItemsMatcher, FallingBubblesMatcher>(), {{"alone", R"(
                        R R . .
                        [R]. . .
                        G . . s
                        s=Blue+Snowflake)",
                                                                                                 R"(
                        0: Pop 3_2.Snowflake
                        0: Fall 3_2.Blue by 3_2.Snowflake)"}});
}

TEST(Consequences, WhenOnlyGuestsAreLeftTheGridIsCleared)
{
    GameRules rules;
    // What falls counts as gone: the Blue at 0_2 must drop before 2_0 and 3_0 are the only ones
    // left. Their pop names the matched bubbles as triggers, not the fallen one. In the second
    // case the Green at 3_0 is enough to keep the fruit.
    ExpectPlays(rules.Take<SameColorBubblesMatcher, FallingBubblesMatcher, DestroyLeftOnlyGridItemsMatcher>(),
                {
                    {"creatures, fruits, hats and boxes", R"(
                        R R f x
                        [R]. . .
                         B . . .
                        f=GreenFruit x=BlueBoxClosed)",
                     R"(
                        0: SequentialPop 0_1 0_0 1_0 by 0_1, match
                        0: Fall 0_2 by 0_1
                        0: Pop 2_0 3_0 by 0_1 0_0 1_0)"},
                    {"one bubble keeps them", R"(
                        R R f G
                        [R]. . .
                        f=GreenFruit)",
                     "0: SequentialPop 0_1 0_0 1_0 by 0_1, match"},
                });
}

TEST(Consequences, PoisonAndIceSpread)
{
    // Both sets take the same matchers; the flag decides that the second spreads ice in place of
    // poison.
    GameRules poison, ice(true);
    LevelCharacterModel rat(CharacterId::Reze, {LevelCharacterSkill::SpreadBubbles});
    // Bound by reference, so both sets share this one rat and a later change to it reaches rules
    // already taken. It must outlive them.
    poison.Services->BindInstance(std::ref(rat));
    ice.Services->BindInstance(std::ref(rat));
    auto poisonRules = poison.Take<SameColorBubblesMatcher, SpreadingBubblesMatcher>();
    auto iceRules = ice.Take<SameColorBubblesMatcher, SpreadingBubblesMatcher>();

    // The poison at 0_1 borders 0_0 and 1_0 in the top row, which leaves 1_1 and the shot itself
    // at 0_2. Without any poison on the grid a new one still appears. In the last case the match
    // takes two poisoned bubbles, and no Add may follow.
    ExpectPlays(poisonRules, {
                                 {"to a bubble beside it, never to the top row",
                                  R"(
                                    G B G
                                     p G x
                                    [R]. .
                                    p=Blue+Poisoned x=Rock)",
                                  "20000: Add 0_2+Poisoned",
                                  {0, 1}},
                                 {"from nowhere when there is none",
                                  R"(
                                    G B G
                                     G R .
                                    [R]. .)",
                                  "20000: Add 0_2+Poisoned",
                                  {3, 2}},
                                 {"not after a shot that destroyed some", R"(
                                    G B G
                                     p p G
                                    [B]. .
                                    p=Blue+Poisoned)",
                                  "0: SequentialPop 0_2 0_1.Poisoned 1_0 1_1.Poisoned by 0_2, match"},
                             });
    // Ice has two layers. A cell with IceHalf only gets the missing IceFull, while a bare bubble
    // gets both in one action, the half before the full.
    ExpectPlays(iceRules, {
                              {"half ice freezes wholly",
                               R"(
                                 G B G
                                 [R]h x
                                 h=Blue+IceHalf x=Rock)",
                               "20000: Add 1_1+IceFull",
                               {0, 0}},
                              {"a bubble freezes at once",
                               R"(
                                 G B G
                                 [R]h x
                                 h=Blue+IceFull x=Rock)",
                               "20000: Add 0_1+IceHalf+IceFull",
                               {0, 0}},
                          });
    // The rules aren't taken anew: the ones used above must notice that the skill is off and add
    // nothing.
    rat.DeactivateSkill(LevelCharacterSkill::SpreadBubbles);
    ExpectPlays(poisonRules, {{"not while the rat is asleep", R"(
                                 G B G
                                 [R]p .
                                 p=Blue+Poisoned)",
                               ""}});
}
}
}
