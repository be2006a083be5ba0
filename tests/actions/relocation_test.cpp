/*
 * Checks where items go when a shot takes away what held them. In the pictures three reds pop
 * first and leave the rest without support; then creatures, fruits and boxes look for a new cell,
 * while a plain bubble falls. The expected text gives the old cell, the new one and the items
 * whose loss set off the move.
 */
#include "actions/matchers/falling_bubbles_matcher.h"
#include "actions/matchers/relocate_non_falling_grid_items_matcher.h"
#include "actions/matchers/relocate_non_falling_group_matcher.h"
#include "actions/matchers/same_color_bubbles_matcher.h"
#include "tests/actions/game_rules.h"
#include "tests/actions/rule_book.h"

namespace velmora
{
namespace
{
TEST(Relocation, GuestsMoveInsteadOfFalling)
{
    GameRules rules;
    // A cell that empties in the same step is a possible target: 1_0 pops and then receives the
    // box of the second case. The creature of the first case goes to 2_1 because that cell touches
    // the blue bubble at 3_0. For RelocateGroup only the first new cell is printed, however many
    // items move. In the last case 2_0 stays out of reach, as the snowflake is there.
    ExpectPlays(rules.Take<SameColorBubblesMatcher, FallingBubblesMatcher, RelocateNonFallingGroupMatcher,
                           RelocateNonFallingGridItemsMatcher>(),
                {
                    {"a creature goes where it matches, a bubble falls", R"(
                        R R G B G
                        [R]. . . .
                        c Y . . .
                        c=BlueCreature)",
                     R"(
                        0: SequentialPop 0_1 0_0 1_0 by 0_1, match
                        0: Relocate 0_2 to 2_1 by 0_1 1_2
                        0: Fall 1_2 by 0_1)"},
                    {"a box takes its bubble along; fruits beside it and the box don't wait for each other", R"(
                        R R G B G
                        [R]. . . .
                        b f g . .
                        b=Blue+GreenBoxClosed f=BlueFruit g=BlueFruit)",
                     R"(
                        0: SequentialPop 0_1 0_0 1_0 by 0_1, match
                        0: RelocateGroup 0_2.Blue 0_2.GreenBoxClosed to 1_0 by 0_1
                        0: Relocate 1_2 to 2_1 by 0_1
                        0: Relocate 2_2 to 3_1 by 0_1)"},
                    {"a box doesn't move beside a fruit that goes elsewhere", R"(
                        R R G . .
                        [R]. . . .
                        f b . . .
                        f=BlueFruit b=YellowBoxOpened)",
                     R"(
                        0: SequentialPop 0_1 0_0 1_0 by 0_1, match
                        0: RelocateGroup 1_2 to 1_0 by 0_1
                        0: Relocate 0_2 to 3_0 by 0_1)"},
                    {"nobody moves into a snowflake's cell", R"(
                        R R s G
                        [R]. . .
                        f . . .
                        s=Snowflake f=BlueFruit)",
                     R"(
                        0: SequentialPop 0_1 0_0 1_0 by 0_1, match
                        0: Relocate 0_2 to 1_0 by 0_1)"},
                });
}
}
}
