/*
 * Plays through the boosters that are chosen before a level: choosing, locking, buying, and paying
 * for them with the first shot. Most tests go through the lobby with BeginAtHome and open the
 * popup with OpenIntro; those about a lost level begin in the level itself. Taps and presses go
 * through the Player, while counts, coins and selections are read from, or set in, the models of
 * the scene that is on top. References to those models are therefore fetched again after a scene
 * has changed.
 */
#include "account/user_model.h"
#include "config/common/common_remote_config.h"
#include "economy/pre_level_boosters/pre_level_booster_model.h"
#include "economy/pre_level_boosters/pre_level_boosters_config_service.h"
#include "economy/pre_level_boosters/pre_level_boosters_inventory_model.h"
#include "engine/widgets/canvas.h"
#include "grid/views/bubble_views_repository.h"
#include "level/session/bubble_level_model.h"
#include "lobby/play/play_next_level_controller.h"
#include "round/chargeable_booster/chargeable_booster_controller.h"
#include "round/chargeable_booster/i_chargeable_booster_model.h"
#include "round/level_failed/level_failed_window_controller.h"
#include "round/level_intro/level_intro_presenter.h"
#include "round/pre_level_boosters/panel/pre_level_boosters_bottom_panel_view.h"
#include "shooting/i_bubble_shooter_view.h"
#include "shooting/queue/grid_item_type_queue.h"
#include "tests/play/player.h"
#include "ui/canvas/camera_model.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
using enum PreLevelBooster;

class PreLevelBoosters : public testing::Test
{
protected:
    static int LevelOf(PreLevelBooster booster)
    {
        // The enumerator's name is the key of the row, so the tests follow the table when its
        // unlock levels change.
        return LevelFrom("pre_level_boosters", std::string(EnumName(booster)), "unlock_level");
    }
    void BeginAtHome(int level)
    {
        // The game starts in the level itself, and the lobby is reached from there.
        player.emplace(level);
        player->WaitForTurn();
        player->GoHome();
        // The lobby itself invites to the next level.
        player->WaitFor([&] { return player->Get<LevelIntroPresenter>().IsWindowOpen(); });
        // The invitation is closed so that OpenIntro shows a popup of its own, after the test has
        // set counts and coins.
        player->Press("Close");
        player->Wait(1);
    }
    void OpenIntro()
    {
        auto& intro = player->Get<LevelIntroPresenter>();
        // The task isn't awaited, as it may last as long as the popup. The frames stepped by
        // WaitFor bring the window up.
        Forget(intro.TryShowPopupAsync(player->Get<IUserModel>().UserLevel()));
        player->WaitFor([&] { return intro.IsWindowOpen(); });
        player->Wait(1);
    }
    void Tap(PreLevelBooster booster)
    {
        auto& window = player->Get<LevelIntroPresenter>().ViewSceneObject();
        auto* panel = window.GetInChildren<PreLevelBoostersBottomPanelView>();
        // A failed ASSERT leaves just this helper, and the test goes on after it.
        ASSERT_TRUE(panel);
        auto& item = panel->GetBoosterItem(booster)->Object();
        auto* camera = Canvas::Of(item)->GetCamera();
        // The item lies under its canvas's camera, but Player::Tap expects a point of the main
        // camera's world. So the place goes to the screen by the one camera and back into the
        // world by the other.
        player->Tap(player->Get<CameraModel>().Main->ScreenToWorld(camera->WorldToScreen(item.Position())));
        player->Wait(0.3);
    }
    int Owned(PreLevelBooster booster)
    {
        return player->Get<PreLevelBoostersInventoryModel>().GetBoosterCount(booster);
    }
    int CountOf(GridItemType type)
    {
        return static_cast<int>(player->Get<BubbleViewsRepository>().GetByType(type).size());
    }

    // Empty until a test has chosen its level, so BeginAtHome or emplace must come before the
    // other helpers.
    std::optional<Player> player;
};

TEST_F(PreLevelBoosters, AreChosenBeforeALevelServeInItAndCostOneEachWithTheFirstShot)
{
    BeginAtHome(LevelOf(BagOfBlasts));
    auto& inventory = player->Get<PreLevelBoostersInventoryModel>();
    for (auto booster : {ExtraSwap, SuperCharge, BagOfBlasts})
        inventory.SetBoosterCount(booster, 2);
    OpenIntro();
    player->KeepPicture("pre_level_boosters");
    // SuperCharge is tapped three times: chosen, put back, chosen again. All three are selected in
    // the end; one tap fewer would leave two.
    for (auto booster : {ExtraSwap, SuperCharge, BagOfBlasts, SuperCharge, SuperCharge})
        Tap(booster);
    player->KeepPicture("pre_level_boosters_chosen");
    EXPECT_EQ(player->Get<PreLevelBoosterModel>().SelectedPreLevelBoosters.size(), 3);

    player->Press("Play");
    player->WaitFor([&] { return player->IsInLevel(); });
    player->Wait(1.2);
    player->KeepPicture("pre_level_boosters_begin");
    player->WaitForTurn();
    auto isExtraBubbleSeen = [&]
    {
        // The last one in the queue is the extra bubble. Its view is there from the start but
        // inactive, and shows up some time after the turn has begun.
        GridItemId last = player->Get<GridItemTypeQueue>().Last()->Id;
        return player->Get<IBubbleShooterView>().Get(last).Object().IsActive();
    };
    EXPECT_FALSE(isExtraBubbleSeen()) << "it comes after the others";
    player->Wait(1.5);
    EXPECT_TRUE(isExtraBubbleSeen());
    player->KeepPicture("pre_level_boosters_turn");
    EXPECT_EQ(player->Get<GridItemTypeQueue>().Size(), 3);
    EXPECT_EQ(player->Get<IChargeableBoosterModel>().MaxChargeModifier, 0.5f);
    EXPECT_GT(CountOf(GridItemType::CircleBlast), 0);
    EXPECT_EQ(Owned(ExtraSwap), 2) << "nothing was played yet";

    // Paid when the shot leaves, without waiting for it to land: each count goes from 2 to 1 and
    // the selection is emptied.
    player->Shoot({0, 0});
    for (auto booster : {ExtraSwap, SuperCharge, BagOfBlasts})
        EXPECT_EQ(Owned(booster), 1);
    EXPECT_TRUE(player->Get<PreLevelBoosterModel>().SelectedPreLevelBoosters.empty());
    player->WaitForTurn();
    player->Shoot({0, 0});
    // The second shot finds nothing selected, so the count stays at 1.
    EXPECT_EQ(Owned(ExtraSwap), 1);

    player->WaitForTurn();
    player->Wait(1);
    Forget(player->Get<IChargeableBoosterController>().Activate(false));
    player->Wait(1.5);
    player->KeepPicture("pre_level_boosters_and_jar");
    // One more than the three at the first turn, since the activated booster joins the queue
    // beside the extra bubble.
    EXPECT_EQ(player->Get<GridItemTypeQueue>().Size(), 4);
    for (auto& [id, bubble] : player->Get<IBubbleShooterView>().BubbleViews())
        EXPECT_TRUE(bubble->Object().IsActive()) << "the last one, and after a swap the booster, would be gone";
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

// New rows come there until it is won, and nothing can be charged.
TEST_F(PreLevelBoosters, CostTheSameInALevelWhoseShotsDontRunOut)
{
    BeginAtHome(56);
    for (auto booster : {ExtraSwap, SuperCharge, BagOfBlasts})
        player->Get<PreLevelBoostersInventoryModel>().SetBoosterCount(booster, 2);
    OpenIntro();
    Tap(ExtraSwap);
    Tap(BagOfBlasts);
    player->KeepPicture("pre_level_boosters_without_jar");
    auto* panel = player->Get<LevelIntroPresenter>().ViewSceneObject().GetInChildren<PreLevelBoostersBottomPanelView>();
    // The item still exists in the panel and is just hidden, so asking for it gives a view and not
    // null.
    EXPECT_FALSE(panel->GetBoosterItem(SuperCharge)->Object().IsActive());
    player->Press("Play");
    player->WaitFor([&] { return player->IsInLevel(); });
    player->WaitForTurn();
    player->Shoot({0, 0});
    EXPECT_EQ(Owned(ExtraSwap), 1);
    EXPECT_EQ(Owned(BagOfBlasts), 1);
    // Two, since SuperCharge was owned but couldn't be chosen here.
    EXPECT_EQ(player->Get<PreLevelBoosterModel>().UsedPreLevelBoosters.size(), 2);
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

TEST_F(PreLevelBoosters, AreSoldToWhoHasNoneAndLockedForWhoIsNew)
{
    BeginAtHome(LevelOf(SuperCharge));
    auto& user = player->Get<IUserModel>();
    // Adds the difference, so there are exactly 1000 whatever the player had: from 1200 it would
    // add -200.
    user.AddUserCoins(1000 - user.UserCoins());
    OpenIntro();
    Tap(BagOfBlasts);
    player->KeepPicture("pre_level_boosters_locked");
    Tap(ExtraSwap);
    player->Wait(1);
    player->KeepPicture("pre_level_boosters_buy");
    // The button bears the price. 1000 - 600 leaves 400, and the purchase brings three at once.
    player->Press("600");
    player->Wait(1);
    player->KeepPicture("pre_level_boosters_bought");
    EXPECT_EQ(user.UserCoins(), 400);
    EXPECT_EQ(Owned(ExtraSwap), 3);

    Tap(SuperCharge); // there isn't enough left for it
    // 750 is more than the 400 left, so the press must change neither the coins nor the count.
    player->Press("750");
    player->Press("Close");
    player->Wait(1);
    EXPECT_EQ(Owned(SuperCharge), 0);
    EXPECT_EQ(user.UserCoins(), 400);

    player->Press("Info");
    player->Wait(1);
    player->KeepPicture("pre_level_boosters_info");
    player->Press("Got it!");
    player->Wait(1);
    // Chosen and then closed without playing: the popup opened next must begin with nothing
    // selected.
    Tap(ExtraSwap);
    EXPECT_TRUE(player->Get<PreLevelBoosterModel>().SelectedPreLevelBoosters.Contains(ExtraSwap));
    player->Press("Close");
    player->Wait(1);
    OpenIntro();
    EXPECT_TRUE(player->Get<PreLevelBoosterModel>().SelectedPreLevelBoosters.empty());
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

TEST_F(PreLevelBoosters, AreFoundByTheirKindAndNotSoldWithoutAnAmount)
{
    BeginAtHome(LevelOf(SuperCharge));
    auto& rows = player->Get<PreLevelBoostersConfigService>().BoosterConfigurations;
    // With the first row gone the others move up. A lookup by position would now give a booster
    // its neighbour's row.
    rows.erase(rows.begin()); // the extra swap isn't for this player
    CommonConfigEntry price;
    // A price alone, with no entry for how many it buys. If the booster were on sale all the same,
    // a button with "10" would appear.
    price.Name = "SuperChargeCoinsPrice", price.Value = "10";
    player->Get<ICommonRemoteConfig>().SetConfigEntries({price});
    int coins = player->Get<IUserModel>().UserCoins();
    OpenIntro();
    Tap(BagOfBlasts);
    player->KeepPicture("pre_level_boosters_fewer");
    auto& window = player->Get<LevelIntroPresenter>().ViewSceneObject();
    auto* panel = window.GetInChildren<PreLevelBoostersBottomPanelView>();
    // At this level one of the two is unlocked and the other isn't, so rows that got mixed up
    // would show here.
    EXPECT_FALSE(panel->GetBoosterItem(SuperCharge)->IsLocked());
    EXPECT_TRUE(panel->GetBoosterItem(BagOfBlasts)->IsLocked());
    Tap(SuperCharge);
    player->Wait(1);
    EXPECT_FALSE(player->Sees("10"));
    EXPECT_EQ(player->Get<IUserModel>().UserCoins(), coins);
    player->Press("Play");
    player->WaitForTurn();
}

TEST_F(PreLevelBoosters, HelpWithAnotherTry)
{
    // The number decides what is unlocked, the file what hangs in the level. The empty path in
    // between means no content of the test's own.
    player.emplace(LevelOf(BagOfBlasts), 7, "", std::filesystem::path(VELMORA_ASSETS) / "levels/level_26.json");
    player->WaitForTurn();
    for (auto booster : {ExtraSwap, BagOfBlasts})
        player->Get<PreLevelBoostersInventoryModel>().SetBoosterCount(booster, 1);
    auto& level = player->Get<BubbleLevelModel>();
    // Stops at one, as a shot must still be fired to lose the level.
    while (level.ShotsLeft() > 1)
        level.DecrementShotsLeft();
    player->Shoot({0, 0});
    player->Press("Close"); // no more moves
    player->WaitFor([&] { return player->Sees("Try again"); });
    player->Wait(1.5);
    player->KeepPicture("pre_level_boosters_after_loss");
    auto& window = player->Get<LevelFailedWindowController>().ViewSceneObject();
    for (auto booster : {ExtraSwap, BagOfBlasts})
    {
        auto* item = window.GetInChildren<PreLevelBoostersBottomPanelView>()->GetBoosterItem(booster);
        // Clicks the button directly, without the finger and without the check whether something
        // lies over it.
        item->Object().GetInChildren<Button>()->Click();
    }
    player->Press("Try again");
    // A turn alone might still be that of the lost level. More than one shot left can't be, as
    // that one had been brought down to its last.
    player->WaitFor([&] { return player->IsInLevel() && player->IsTurn() && player->ShotsLeft() > 1; });
    player->Wait(1.5);
    player->KeepPicture("pre_level_boosters_row_blasts");
    EXPECT_EQ(player->Get<GridItemTypeQueue>().Size(), 3);
    EXPECT_EQ(CountOf(GridItemType::RowBlast), 5) << "as the level's file says";
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

// Their price comes up just where "Try again" is.
TEST_F(PreLevelBoosters, ArentBoughtWithAPressMeantForTheNextTry)
{
    player.emplace(LevelOf(SuperCharge));
    // Shoots at the same low spot on the right each time, whatever the colour, and so runs out of
    // moves.
    player->PlayUntilTheEnd([&] { player->Shoot({4.8f, -4}); });
    player->Wait(1);
    // With none owned, a click on the item offers it for sale instead of choosing it.
    player->Get<PreLevelBoostersInventoryModel>().SetBoosterCount(ExtraSwap, 0);
    int coins = player->Get<IUserModel>().UserCoins();
    auto& window = player->Get<LevelFailedWindowController>();
    auto* panel = window.ViewSceneObject().GetInChildren<PreLevelBoostersBottomPanelView>();
    panel->GetBoosterItem(ExtraSwap)->Object().GetInChildren<Button>()->Click();
    // Both presses go to the place the button had at the first, 0.2 seconds apart, while the offer
    // is coming up there.
    player->Hammer(window.View()->OkButton()->Object(), 2);
    player->Wait(1);
    // The price is still to be seen and the coins are untouched, so neither press has bought
    // anything.
    EXPECT_TRUE(player->Sees("600"));
    EXPECT_EQ(player->Get<IUserModel>().UserCoins(), coins);
}
}
}
