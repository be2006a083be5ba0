/*
 * Checks the rules that turn one item into another: by a match beside it, by a shot, or by an
 * otter on top of it. Each case plays a pictured grid and compares the recorded actions, where the
 * number in front is the action's order. Changes caused by a match share its order 0, and what
 * they set off comes at 1. Those made after a shot stand at 20000, behind both.
 */
#include "actions/matchers/activate_grid_item_after_shoot_matcher.h"
#include "actions/matchers/change_grid_item_type_after_shoot_grid_items_matcher.h"
#include "actions/matchers/change_grid_item_type_to_matched_neighbors_grid_items_matcher.h"
#include "actions/matchers/destroy_just_changed_grid_item_type_matches_grid_items_matcher.h"
#include "actions/matchers/destroy_on_change_grid_item_type_matcher.h"
#include "actions/matchers/same_color_bubbles_matcher.h"
#include "tests/actions/game_rules.h"
#include "tests/actions/rule_book.h"

// Items that become something else.
namespace velmora
{
namespace
{
TEST(Changes, ClonesTakeTheColourOfAMatch)
{
    GameRules rules;
    // In the first case the clone at 2_0 turns Red at order 0, so its match with 3_0 and 4_0 can
    // only come at order 1. With poison the same three Reds lie there, yet no second pop is
    // expected. In the last case 1_0 offers Red and Green and 1_1 offers Green, so Green wins by
    // two to one.
    ExpectPlays(rules.Take<SameColorBubblesMatcher, ChangeGridItemTypeToMatchedNeighborsGridItemsMatcher,
                           DestroyJustChangedGridItemTypeMatchesGridItemsMatcher, DestroyOnChangeGridItemTypeMatcher>(),
                {
                    {"and pop in turn if that completes a group", R"(
                R R c R R
                [R]. . . .
                c=Clone)",
                     R"(
                0: SequentialPop 0_1 0_0 1_0 by 0_1, match
                0: ChangeGridItemType 2_0 to Red by 1_0
                1: SequentialPop 2_0 3_0 4_0 by 2_0, match)"},
                    {"poison goes, but keeps the clone from popping", R"(
                R R c R R
                [R]. . . .
                c=Clone+Poisoned)",
                     R"(
                0: SequentialPop 0_1 0_0 1_0 by 0_1, match
                0: ChangeGridItemType 2_0.Clone to Red by 1_0
                0: Pop 2_0.Poisoned by 0_1)"},
                    {"under a chain, but not under a hat; the more frequent colour wins", R"(
                m m c G
                [G]G h .
                m=RedGreen c=Clone+ChainLeft h=Clone+Hat)",
                     R"(
                0: SequentialPop 0_1 0_0 1_0 1_1 by 0_1, match
                0: ChangeGridItemType 2_0.Clone to Green by 1_0 1_1)"},
                });
}

TEST(Changes, GolemsAndRocketsTurnAfterEveryShot)
{
    GameRules rules;
    // The two lists run in parallel: the first item becomes the first type, and so on. Rockets
    // turn in a circle, Left to TopLeft to TopRight to Right and back to Left. The one at 2_1 lies
    // under IceFull and is missing from both lists.
    ExpectPlays(
        rules.Take<ChangeGridItemTypeAfterShootGridItemsMatcher>(),
        {{"unless something lies over them", R"(
                     o g a b
                      d[R]x c
                     o=Blue+GolemOpened g=Blue+GolemClosed a=RocketLeft b=RocketTopLeft
                     c=RocketTopRight d=RocketRight x=RocketLeft+IceFull)",
          "20000: ChangeGridItemType 0_0.GolemOpened 1_0.GolemClosed 2_0 3_0 0_1 3_1 to GolemClosed GolemOpened "
          "RocketTopLeft RocketTopRight RocketLeft RocketRight"}});
}

TEST(Changes, OttersRecolourTheirBubble)
{
    GameRules rules;
    // The bubble's present colour is no choice for a single colour: Blue becomes Red. A pair may
    // keep one of its own, as BlueRed becomes Yellow and Blue. With several bubbles in the cell
    // the change names the layer right under the otter. The activation is recorded even without an
    // otter, then with no items.
    ExpectPlays(rules.Take<ActivateGridItemAfterShootMatcher>(),
                {
                    {"to another colour that can be seen",
                     R"(
                        o[R]
                        o=Blue+Otter)",
                     R"(
                        20000: ActivateGridItem 0_0.Otter
                        20000: ChangeGridItemColor 0_0.Blue to Red by 0_0.Otter)",
                     {0, 0}},
                    {"two colours become two",
                     R"(
                        o[R]G Y
                        o=BlueRed+Otter)",
                     R"(
                        20000: ActivateGridItem 0_0.Otter
                        20000: ChangeGridItemColor 0_0.BlueRed to Yellow Blue by 0_0.Otter)",
                     {1, 2, 0}},
                    {"a fruit is never pink",
                     R"(
                        o[K]G
                        o=RedFruit+Otter)",
                     R"(
                        20000: ActivateGridItem 0_0.Otter
                        20000: ChangeGridItemColor 0_0.RedFruit to Green by 0_0.Otter)",
                     {0, 0}},
                    {"of two bubbles the upper one",
                     R"(
                        o[R]
                        o=Green+Blue+Otter)",
                     R"(
                        20000: ActivateGridItem 0_0.Otter
                        20000: ChangeGridItemColor 0_0.Blue to Green by 0_0.Otter)",
                     {0, 0}},
                    {"no otter plays when there is none", "[R]", "20000: ActivateGridItem"},
                });
}
}
}
