/*
 * Plays with the feature by which a tap on a bubble shoots, and checks which touches cost a shot.
 * A full tap sends one and a booster hits the group itself, while a touch that is cancelled, began
 * on a button or aims where nothing leads costs nothing. SwitchOn comes first in both tests,
 * LowestBubble finds something to tap, and the shots, bubbles or boosters are counted before and
 * after.
 */
#include "engine/input/input.h"
#include "grid/bubble_dynamic_utils.h"
#include "grid/views/bubble_views_repository.h"
#include "level/features/features_model.h"
#include "round/bottom_panel/bottom_panel_controller.h"
#include "round/inventory/inventory_panel_controller.h"
#include "round/scene/bubble_module_service.h"
#include "shooting/aim/tap_to_shoot/tap_to_shoot_fail_feedback.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
void SwitchOn(Player& player)
{
    player.WaitForTurn();
    player.Get<IFeaturesModel>().SetFeatureEnabled(FeatureType::TapToShoot, true);
    // The level has to be made again for the feature to count. The wait then asks the newest scene
    // for the controller, as the old level alone would pass for being in a level.
    player.Get<BubbleModuleService>().RetryLevel();
    player.WaitFor([&] { return player.IsInLevel() && Scene::Newest().GetContainer()->Has<TapToShootController>(); });
    player.WaitForTurn();
    player.Wait(0.5);
}

Vec2 LowestBubble(Player& player)
{
    auto& views = player.Get<BubbleViewsRepository>();
    // The row with the greatest y is the lowest, and the search goes right from its left end. The
    // row has to hold a bubble, as nothing else stops the loop.
    Vec2Int lowest{0, views.GetMaxGridY()};
    while (!views.GetTop(lowest))
        lowest.x++;
    return player.Get<IBubbleDynamicUtils>().WorldFromGridPosition(lowest);
}

TEST(TapToShoot, SendsTheShotBesideTheGroupThatWasTapped)
{
    Player player(5);
    SwitchOn(player);

    int shots = player.ShotsLeft();
    // Pressed but never released: the cancelled touch must not be taken for a tap.
    player.PressAt(LowestBubble(player));
    Input::CancelTouches(); // another window comes to the front
    player.Wait(0.2);
    EXPECT_EQ(player.ShotsLeft(), shots);

    auto& settings = player.Get<BottomPanelController>().GetGameSettingPanelPlaceholder();
    // Where the finger went down decides, not where it is lifted.
    player.PressAt(settings.ToWorld(settings.LocalRect().Center()));
    player.MoveTo(LowestBubble(player));
    player.Release();
    player.Wait(0.2);
    EXPECT_EQ(player.ShotsLeft(), shots) << "the finger slid off a button";

    player.PressAt(LowestBubble(player));
    player.Wait(0.2);
    player.KeepPicture("tap_group");
    // Counted while the finger is still down, because the shot leaves only on release.
    int bubbles = player.CountBubbles();
    player.Release();
    player.Wait(0.1);
    EXPECT_EQ(player.ShotsLeft(), shots - 1);
    player.WaitForTurn();
    // Only a change is asked for, since a shot can burst bubbles or add one to the grid.
    EXPECT_NE(player.CountBubbles(), bubbles);

    player.Press("End"); // of the lesson about the jar
    player.WaitForTurn();

    // Nothing leads to the corner at the top.
    shots = player.ShotsLeft();
    player.Tap(player.Get<IBubbleDynamicUtils>().WorldFromGridPosition({0, 0}));
    player.Wait(0.4);
    player.KeepPicture("tap_unreachable");
    EXPECT_TRUE(player.Get<TapToShootFailFeedbackPanelPresenter>().View()->Object().IsActive()) << "it says so";
    EXPECT_EQ(player.ShotsLeft(), shots);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST(TapToShoot, ABoosterHitsTheGroupItself)
{
    Player player(LevelFrom("achievements", "column_blast", "condition_level") + 1, 7, "",
                  std::filesystem::path(VELMORA_ASSETS) / "levels/level_22.json");
    SwitchOn(player);
    auto& boosters = player.Get<IUserInventoryModel>();
    for (auto type :
         {GridItemType::LineBlastBooster, GridItemType::MultiColorBooster, GridItemType::ColumnBlastBooster})
    {
        SCOPED_TRACE(EnumName(type));
        // Counted anew in every round, as the booster before has already changed the board.
        int bubbles = player.CountBubbles(), owned = boosters.GetAmount(type);
        // The first tap picks the booster, the one on the bubble uses it.
        player.Tap(player.Get<InventoryPanelController>().TryGetInventoryItemView(type)->Object().Position());
        player.WaitForTurn();
        player.Tap(LowestBubble(player));
        // Lets the booster begin, or the wait for the turn could end before it has done anything.
        player.Wait(0.1);
        player.WaitForTurn();
        EXPECT_EQ(boosters.GetAmount(type), owned - 1);
        EXPECT_LT(player.CountBubbles(), bubbles);
    }
    EXPECT_THAT(player.errors, testing::IsEmpty());
}
}
}
