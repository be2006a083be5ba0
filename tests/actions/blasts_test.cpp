/*
 * Plays small pictured grids through the blast and booster rules and compares the outcome with a
 * list of expected actions. A case has a title, a picture with the triggered cells in brackets, a
 * legend for its letters, and the actions, written as order, kind, items and what set them off.
 * Cells read column_row from zero, and a name after the dot picks one layer of a cell. A test
 * takes just the rules it needs, so effects of the others don't show.
 */
#include "actions/matchers/boosters_matcher.h"
#include "actions/matchers/circle_blast_matcher.h"
#include "actions/matchers/co_pop_matchers.h"
#include "actions/matchers/destroy_neighbors_of_triggered_grid_items_matcher.h"
#include "actions/matchers/directional_blast_matcher.h"
#include "actions/matchers/falling_bubbles_matcher.h"
#include "actions/matchers/pop_by_neighbour_matched_matcher.h"
#include "actions/matchers/row_blaster_matcher.h"
#include "actions/matchers/same_color_bubbles_matcher.h"
#include "tests/actions/game_rules.h"
#include "tests/actions/rule_book.h"

namespace velmora
{
namespace
{
// At 2_0 the blast stops at the IceFull and the Red under it stays, while at 1_0 both layers go;
// the Cloud at 2_1 isn't taken. In the rocket case the triggers form a chain: 3_4 sets off 2_4,
// whose line reaches 1_2 and 0_0, and each of these then triggers a pop of its own. An item may
// stand in two pops, as 0_1 does.
TEST(Blasts, TakeTheirSurroundings)
{
    GameRules rules;
    ExpectPlays(
        rules.Take<DestroyNeighborsOfTriggeredGridItemsMatcher, CircleBlastMatcher, RowBlasterMatcher,
                   DirectionalBlastMatcher>(),
        {
            {"a circle blast takes the cells around it, through poison but not through ice", R"(
                        G p i G
                         G x c G
                        G[R]G G
                        x=CircleBlast p=Red+Poisoned i=Red+IceFull c=Cloud)",
             R"(
                        0: Pop 1_1 by 1_2
                        0: Pop 1_0.Poisoned 1_0.Red 0_1 1_2 2_0.IceFull 2_2 by 1_1)"},
            {"a rocket takes its line, a row blast its row from the middle outwards; each sets off the next", R"(
                        a G G G G
                         G G G G .
                        G b G G .
                         G G G G .
                        G G c[R].
                        a=CircleBlast b=RowBlast c=RocketTopLeft)",
             R"(
                        0: Pop 2_4 by 3_4
                        0: Pop 1_3 1_2 0_1 0_0 by 2_4
                        0: Pop 1_0 0_1 by 0_0
                        0: Pop 0_2 2_2 3_2 by 1_2)"},
            {"alone in its row a row blast does nothing more", R"(
                        . r .
                         .[R].
                        r=RowBlast)",
             "0: Pop 1_0 by 1_1"},
        });
}

TEST(Blasts, AClosedGolemGoesWithWhatItSitsOn)
{
    GameRules rules;
    // The rocket's pop names just the GolemClosed at 2_1. The Blue under it follows in a second,
    // silent pop with the same trigger 1_1. The ice at 2_0 goes by 1_0, the one matched bubble
    // beside it.
    ExpectPlays(rules.Take<DestroyNeighborsOfTriggeredGridItemsMatcher, CoPopMatcher, CoPopResolverMatcher,
                           DirectionalBlastMatcher, SameColorBubblesMatcher, PopByNeighbourMatchedMatcher>(),
                {{"and the match beside it still breaks the ice", R"(
             R R i G G
             [R]r g . .
             r=RocketRight g=Blue+GolemClosed i=IceHalf)",
                  R"(
             0: Pop 1_1 by 0_1
             0: Pop 2_1.GolemClosed by 1_1
             0: SequentialPop 0_1 0_0 1_0 by 0_1, match
             0: Pop 2_1.Blue by 1_1, silent
             0: Pop 2_0 by 1_0)"}});
}

TEST(Blasts, Boosters)
{
    GameRules rules;
    // Set once for all four cases; the numbers are those of cell 1_2, where the column blast of
    // the last case lies.
    rules.Services->Resolve<BubbleShooterModel>().LastShotAimPoints = {{1, 2}};
    // The first booster touches two Reds and three Greens, so the Greens go. The line blast at 3_0
    // takes 1_0, 2_0, 4_0 and 5_0 but leaves 0_0 and 6_0.
    ExpectPlays(rules.Take<BoostersMatcher, SameColorBubblesMatcher, FallingBubblesMatcher>(),
                {
                    {"the multicolour booster takes the group it lands on, and the larger one of two colours", R"(
                        R R G G
                         .[m]. G
                        m=RedGreen+Cloud+MultiColorBooster)",
                     R"(
                        no Trigger
                        0: SequentialPop 1_1.RedGreen 2_0 3_0 3_1 1_1.MultiColorBooster by 1_1.MultiColorBooster, match)"},
                    {"or the clones, but no rocks", R"(
                        c[a]c x[b]x
                        a=Clone+MultiColorBooster b=Rock+MultiColorBooster c=Clone x=Rock)",
                     R"(
                        no Trigger
                        0: SequentialPop 1_0.Clone 0_0 2_0 1_0.MultiColorBooster by 1_0.MultiColorBooster
                        0: SequentialPop 4_0.Rock 4_0.MultiColorBooster by 4_0.MultiColorBooster)"},
                    {"the line blast takes two on each side, and all their layers", R"(
                        R R p[l]G G G
                        p=Red+Poisoned l=Green+LineBlastBooster)",
                     R"(
                        no Trigger
                        0: SequentialPop 3_0.LineBlastBooster 1_0 2_0.Red 2_0.Poisoned 3_0.Green 4_0 5_0 by 3_0.LineBlastBooster)"},
                    {"the column blast takes what it passes, but no clouds", R"(
                        R R G
                         R c G
                        G[l]R
                         R . .
                        c=Green+Cloud l=ColumnBlastBooster)",
                     R"(
                        no Trigger
                        0: Pop 1_2 by 1_2
                        0: Pop 1_1.Green 1_0 by 1_2)"},
                });
}
}
}
