/*
 * Plays levels with a time limit and checks when their clock runs, when it stands and when the
 * level is lost. Begin starts a level that can be lost by time or by shots, and the tests then
 * move the clock by hand while the player lets the game run. The time must stand while moves are
 * offered or the shop is open, and a level that is being lost must take no more shots.
 */
#include "economy/shop/i_purchase_request_invoker.h"
#include "engine/base/assets.h"
#include "foundation/platform/app_life_cycle_notifier.h"
#include "foundation/time/date_time_provider.h"
#include "level/session/bubble_level_interaction_model.h"
#include "offers/piggy_bank/piggy_bank_breaking_window.h"
#include "offers/piggy_bank/piggy_bank_model.h"
#include "round/chargeable_booster/chargeable_booster_controller.h"
#include "round/fail_conditions/time_span_level_fail.h"
#include "round/level_failed/level_failed_window_controller.h"
#include "round/settings/level_game_settings_popup_controller.h"
#include "tests/foundation/hand_clock.h"
#include "tests/offers/customer.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
// A level against time. Nothing in it goes.
class TimeLimit : public testing::Test
{
protected:
    void Begin(int seconds, int shots)
    {
        player.WaitForTurn();
        player.BeginLevel(fmt::format(R"({{"shotsCount": {}, "IsRecolorEnabled": false,
            "bubbles": "1,1,3,3,1,1,3,3,1,1", "buckets": [{{"shotsCount": -1, "weights": [0, 0, 1]}}],
            "goals": [{{"LevelGoalType": "CleaAllBubbles"}}], "failConditions": [
                {{"LevelFailConditionType": "TimeSpan", "seconds": {}}}, {{"LevelFailConditionType": "OutOfShots"}}]}})",
                                      shots, seconds));
    }
    void UseUpTheShot()
    {
        player.Shoot({-4, 5});
        // Either result ends the wait: the offer of moves, whose button reads 900, or the lost
        // level. A test that needs one of them has to check which it got.
        player.WaitFor([this] { return player.Sees("900") || IsLost(); });
    }
    void Pass(int seconds)
    {
        for (int i = 0; i < seconds; i++)
        {
            // Each step moves the clock by 1.1 seconds and gives the game 0.1 seconds to react, so
            // Pass(5) moves it by 5.5 in its steps alone.
            clock.Pass(TimeSpan::FromSeconds(1.1));
            player.Wait(0.1);
        }
    }
    void GoAway(int seconds)
    {
        auto& app = player.Get<IAppLifeCycleNotifier>();
        app.ApplicationPauseStateChanged(true);
        // The clock jumps between pause and return with no frame in between, so the game can only
        // learn of the time when it comes back.
        clock.Pass(TimeSpan::FromSeconds(seconds));
        app.ApplicationPauseStateChanged(false);
        player.Wait(1);
    }
    bool IsLost() { return player.Get<LevelFailedWindowController>().IsWindowOpen(); }
    float SecondsLeft() { return player.Get<TimeSpanLevelFailModel>().SecondsRemains(); }

    // The customer and the clock stand before the player, so they exist when it is built and are
    // destroyed after it.
    Customer customer;
    MovedClock clock;
    Player player{9};
};

// Or the settings would lie between the level and its end.
TEST_F(TimeLimit, ClosesWhatPlayersHaveOpened)
{
    Begin(5, 12);
    auto& settings = player.Get<LevelGameSettingsPopupController>();
    settings.TryOpenWindow();
    player.WaitFor([this] { return player.Sees("Leave level"); });
    Pass(10);
    player.WaitFor([this] { return IsLost(); }, 6);
    EXPECT_FALSE(settings.IsWindowOpen());
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(TimeLimit, EndsTheLevelWhenNothingHoldsItAnyMore)
{
    Begin(5, 12);
    // Ten steps are 11 seconds against a limit of 5, yet the level isn't lost as long as this lock
    // is held. It has to be lost soon after Dispose, without any further shot.
    auto hold = player.Get<BubbleLevelInteractionModel>().LockInteraction();
    Pass(10);
    EXPECT_FALSE(IsLost());
    hold.Dispose();
    Pass(2);
    player.WaitFor([this] { return IsLost(); }, 6);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

// The time runs out while a bubble fills the jar and the booster comes out of it.
TEST_F(TimeLimit, LetsNobodyShootInALevelThatIsBeingLost)
{
    Begin(30, 12);
    player.Get<IChargeableBoosterModel>().Charge(90);
    player.Tap(player.Get<IChargeableBoosterController>().ChargeableBoosterPosition());
    EXPECT_EQ(player.ShotsLeft(), 11);
    clock.Pass(TimeSpan::FromSeconds(30));
    // The tap takes the shots from 12 to 11, and the booster brings them back to 12. By then the
    // 30 seconds are gone, so in spite of the shots no turn may follow.
    player.WaitFor([this] { return player.ShotsLeft() == 12; });
    player.Wait(0.5);
    EXPECT_FALSE(player.IsTurn());
    player.WaitFor([this] { return IsLost(); }, 2);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(TimeLimit, StandsWhileMovesAreOffered)
{
    Begin(30, 1);
    UseUpTheShot();
    // That is 66 seconds against a limit of 30, so the level would be lost if the clock ran on
    // under the offer.
    Pass(60); // they think about it, or are in the shop
    player.Press("900");
    player.WaitForTurn();
    Pass(5);
    EXPECT_TRUE(player.IsTurn());
    EXPECT_EQ(player.ShotsLeft(), 5);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

// Which is an offer, and then a full jar.
TEST_F(TimeLimit, StandsUnderTheShopAndWhatItLeadsTo)
{
    Begin(30, 12);
    player.Get<PiggyBankModel>().SetCoins(3000);
    // Waits for a button, notes the time left, lets 44 seconds pass and expects the same time
    // before it presses the button. As the level has just 30 seconds, a single window that let the
    // clock run would show.
    auto look = [&](const char* at)
    {
        player.WaitFor([&] { return player.Sees(at); });
        player.Wait(0.5);
        float before = SecondsLeft();
        Pass(40);
        player.KeepPicture(std::string("clock_stands_") + at);
        EXPECT_NEAR(SecondsLeft(), before, 0.1) << at;
        player.Press(at);
    };
    player.Get<IPurchaseRequestInvoker>().RequestPurchase(PopupOpeningTrigger::CoinsButton);
    // The order matters: each press has to bring up the window with the next button, or the
    // following wait finds nothing.
    for (auto* button : {"Close", "Close", "Break 1.99 USD", "Approve"})
        look(button);
    auto& breaking = player.Get<PiggyBankBreakingWindowController>();
    player.WaitFor([&] { return breaking.IsWindowOpen(); });
    for (int tap = 0; tap < 4; tap++)
    {
        player.Wait(0.5);
        player.Press(breaking.View()->BreakButton().Object());
    }
    look("Collect");
    EXPECT_GT(SecondsLeft(), 20);
    player.Wait(1);
    float before = SecondsLeft();
    Pass(5);
    // Allows 5 to 7 seconds to have gone, which the 5.5 of Pass and a little time for the frames
    // fit into.
    EXPECT_NEAR(SecondsLeft(), before - 6, 1) << "and goes on";
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(TimeLimit, WaitsForWhoGoesAwayWhileMovesAreOffered)
{
    Begin(30, 1);
    UseUpTheShot();
    float before = SecondsLeft();
    // An hour away must cost nothing while the offer is open, though the level has 30 seconds in
    // all.
    GoAway(3600);
    EXPECT_NEAR(SecondsLeft(), before, 0.1);
    player.Press("900");
    player.WaitForTurn();
    Pass(5);
    EXPECT_NEAR(SecondsLeft(), before - 6, 2);
    EXPECT_TRUE(player.IsTurn());
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(TimeLimit, SellsNoMovesThatCantBeUsed)
{
    Begin(8, 1);
    UseUpTheShot();
    // The wait before this also ends with an offer, so this line is what tells that the level was
    // lost outright, with no moves sold for the little time left of 8 seconds.
    EXPECT_TRUE(IsLost());
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

// It is played in place of the first one, which has none.
TEST(LevelFileOnTrial, HasItsOwnClock)
{
    Player player(1, 7, {}, AssetPath("levels/level_94.json"));
    player.WaitForTurn();
    // Anything from 100 to 120 passes, which leaves room for the seconds that go by before the
    // first turn.
    EXPECT_NEAR(player.Get<TimeSpanLevelFailModel>().SecondsRemains(), 110, 10);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}
}
}
