/*
 * Checks items that send projectiles when they are destroyed: whom they aim at and what happens on
 * arrival. In the expected text the shooter goes in step 0 together with its ProjectileMovement,
 * and the hits follow in step 1, set off by the shooter and not by the player's bubble. Unless a
 * case lists random numbers, its script is empty, so a draw by the game would throw.
 */
#include "actions/matchers/boosters_matcher.h"
#include "actions/matchers/destroy_neighbors_of_triggered_grid_items_matcher.h"
#include "actions/matchers/falling_bubbles_matcher.h"
#include "actions/matchers/projectile_matchers.h"
#include "actions/matchers/same_color_bubbles_matcher.h"
#include "actions/matchers/shoot_as_helper_matcher.h"
#include "actions/matchers/shoot_color_matcher.h"
#include "actions/matchers/shoot_random_matcher.h"
#include "tests/actions/game_rules.h"
#include "tests/actions/rule_book.h"

// Items that shoot when they are destroyed.
namespace velmora
{
namespace
{
TEST(ShootingItems, ButterfliesAndEnergyBubbles)
{
    GameRules rules;
    // In the first case two greens are enough for a match in step 1, as a butterfly hit them. In
    // the second, the rocket at 6_0 is a helper and comes first; then 4_0, which touches three
    // greens, and 5_0, which touches two. The group is worked out for both hits, so the same four
    // greens are listed twice, each time beginning with the one that was hit.
    ExpectPlays(rules.Take<SameColorBubblesMatcher, ShootRandomMatcher, ProjectileMovementBubblesMatcher,
                           ActivateProjectileBubblesMatcher>(),
                {
                    {"a butterfly pops the group that it hits, which is no shot of the player's", R"(
                        R b Y G G
                        [R]. . . .
                        b=RedButterfly)",
                     R"(
                        0: SequentialPop 0_1 0_0 1_0 by 0_1, match
                        0: ProjectileMovement 1_0 to 3_0 by 1_0
                        1: SequentialPop 3_0 4_0 by 1_0, match)"},
                    {"an energy bubble has three shots; helpers come first, then who has most matches", R"(
                        R e Y G G G r
                        [R]. . . G . .
                        e=EnergyBubbleRed r=RocketLeft)",
                     R"(
                        0: SequentialPop 0_1 0_0 1_0 by 0_1, match
                        0: ProjectileMovement 1_0 to 6_0 4_0 5_0 by 1_0
                        1: Pop 6_0 by 1_0
                        1: SequentialPop 4_0 3_0 5_0 4_1 by 1_0, match
                        1: SequentialPop 5_0 4_0 3_0 4_1 by 1_0, match)"},
                });
}

TEST(ShootingItems, Cannons)
{
    GameRules rules;
    // The blast takes the blue bubble at 2_1 and its five occupied neighbors. The cloud on 2_1
    // isn't in the list: it neither stops the projectile nor goes with the bubble.
    ExpectPlays(rules.Take<DestroyNeighborsOfTriggeredGridItemsMatcher, ShootAsHelperMatcher,
                           ProjectileMovementBubblesMatcher, ActivateProjectileBubblesMatcher>(),
                {{"fire a blast where most bubbles stand, through clouds", R"(
                     c G Y G Y
                     [R]. a G G
                     . . Y G Y
                     c=Cannon a=Blue+Cloud)",
                  R"(
                     0: Pop 0_0 by 0_1
                     0: ProjectileMovement 0_0 to 2_1 by 0_0
                     1: Pop 2_1.Blue 2_0 3_1 2_2 3_0 3_2 by 0_0)"}});
}

TEST(ShootingItems, DiscoBalls)
{
    GameRules rules;
    // Kept in a variable because both calls below play with the same bound rules, and with the
    // same ShootColorModel behind them.
    auto bound = rules.Take<BoostersMatcher, DestroyNeighborsOfTriggeredGridItemsMatcher, SameColorBubblesMatcher,
                            FallingBubblesMatcher, ShootColorMatcher, ProjectileMovementBubblesMatcher,
                            ActivateProjectileBubblesMatcher>();
    // Red counts in a mixed bubble, in a fruit and under half ice, where only the ice pops. The
    // shot at 0_1 is a target itself. The red in the closed box at 6_0 is left out.
    ExpectPlays(bound, {{"shoot at all that match the shot", R"(
                            d G R m f i x
                            [R]. . . . . .
                            d=ThreeButterfly m=BlueRed f=RedFruit i=Red+IceHalf x=Red+GreenBoxClosed)",
                         R"(
                            0: Pop 0_0 by 0_1
                            0: ProjectileMovement 0_0 to 2_0 3_0 4_0 5_0 0_1 by 0_1
                            1: Pop 2_0 by 0_0
                            1: Pop 3_0 by 0_0
                            1: Pop 4_0 by 0_0
                            1: Pop 5_0.IceHalf by 0_0
                            1: Pop 0_1 by 0_0)"}});
    EXPECT_EQ(rules.Services->Resolve<ShootColorModel>().Color(), GridItemType::Red);

    // The line blast already takes the green at 2_0 in step 0, so only the one at 5_0 is left to
    // aim at. All four numbers must be drawn, or the script reports the rest.
    ExpectPlays(bound, {{"at a colour drawn by chance when the shot has none",
                         R"(
                            d[l]G x Y G
                            d=ThreeButterfly l=Rock+LineBlastBooster x=Rock)",
                         R"(
                            no Trigger
                            0: SequentialPop 1_0.LineBlastBooster 0_0 1_0.Rock 2_0 3_0 by 1_0.LineBlastBooster
                            0: ProjectileMovement 0_0 to 5_0
                            1: Pop 5_0 by 0_0)",
                         {2, 1, 2, 1}}});
    // Green has replaced the red of the case before, so the model doesn't hold on to an earlier
    // colour.
    EXPECT_EQ(rules.Services->Resolve<ShootColorModel>().Color(), GridItemType::Green);
}
}
}
