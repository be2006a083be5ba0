/*
 * Plays through the gift windows that open on coming home: the daily bonus and the milestone
 * rewards. GoHome starts loading the lobby without waiting for it, and TakeGift then waits for the
 * box, opens it and collects. The tests compare coins, boosters and streak before and after, also
 * when the player leaves early, midnight passes or a handler throws. The daily bonus is set up
 * through the stored streak and the date of the last gift, which have to be written before the
 * lobby loads.
 */
#include "account/user_model.h"
#include "economy/inventory/user_inventory_model.h"
#include "engine/screens/ui_frame.h"
#include "engine/screens/window_layer.h"
#include "foundation/scenes/i_lobby_scene_loader.h"
#include "foundation/scenes/scene_loader.h"
#include "foundation/sound/sound_signals.h"
#include "foundation/time/date_time_provider.h"
#include "lobby/daily_bonus/daily_bonus_popup_presenter.h"
#include "lobby/levels_milestone/levels_milestone_model.h"
#include "lobby/levels_milestone/levels_milestone_panel.h"
#include "tests/foundation/hand_clock.h"
#include "tests/play/player.h"
#include "tutorials/base_tutorial_view.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
// Somebody who comes home to gifts.
class Gifts : public testing::Test
{
protected:
    // A turn has to be reached first, as the lobby is entered from a level. The loading is left to
    // run, so a caller has to wait for what it expects to see.
    void GoHome()
    {
        player.WaitForTurn();
        Forget(player.Get<ILobbySceneLoader>().LoadAsync());
    }
    void TakeGift(const std::string& name)
    {
        player.WaitFor([&] { return player.Sees("Box"); });
        player.Wait(1);
        player.KeepPicture(name);
        // The current window has to be a gift window here. The cast gives null for any other, and
        // the next line uses it unchecked.
        auto* popup = dynamic_cast<GiftWindow*>(player.Get<UIFrame>().Windows().CurrentWindow());
        EXPECT_FALSE(popup->CollectButton().IsUsable()) << "what is still in the box can't be collected";
        player.Press("Box");
        player.Wait(0.5);
        player.KeepPicture(name + "_opens");
        // Together with the half second above, the box gets two seconds to open before Collect is
        // pressed.
        player.Wait(1.5);
        player.KeepPicture(name + "_open");
        player.Press("Collect");
        player.TapWindow(popup->CloseButton()->Object().Position()); // too late to leave it
        player.Wait(0.4);
        player.KeepPicture(name + "_collected");
        player.Wait(1.5);
    }
    Player player{22};
};

TEST_F(Gifts, OfTheDayAndOfAMilestoneAreTheirsOnce)
{
    player.WaitForTurn(); // the coins that everybody begins with are counted
    std::vector<std::string> heard;
    auto listening = player.Get<SignalBus>().Subscribe<SoundTriggeredSignal>(
        [&](const SoundTriggeredSignal& signal)
        {
            // Only the FX channel is noted, as the event and the sound's name, for example
            // "PlaySound gift_reward_coin".
            if (signal.SoundPayload.ChannelName == "FX")
                heard.push_back(signal.Event + " " + signal.SoundPayload.SoundName);
        });
    auto& user = player.Get<IUserModel>();
    // The counting of the coins goes into the same list as the sounds, so one comparison checks
    // its place among them.
    user.UserCoinsChanged.Add(this, [&](int, int) { heard.push_back("the coins are counted"); });
    GoHome();
    TakeGift("daily_bonus");
    listening.Dispose();
    user.UserCoinsChanged.Remove(this);
    // The order is exact: the glow that was started as a loop is stopped before the box shakes,
    // and the coins count up only after their sound.
    EXPECT_THAT(heard, testing::ElementsAre("PlaySound dail_ bonus_pop_up_appear", "PlaySound gift_glow_loop",
                                            "PlaySound day_check_appears", "StopSound gift_glow_loop",
                                            "PlaySound gift_reward_shaking", "PlaySound gift_reward_box_opens",
                                            "PlaySound task_pop_do_it_button", "PlaySound gift_reward_coin",
                                            "the coins are counted"));
    EXPECT_EQ(user.UserCoins(), UserModelDefaultValues::Coins + 50);
    EXPECT_TRUE(player.Get<DailyBonusModel>().IsCollectedToday());

    // They stood before level 22 in the lobby, and come back from it.
    player.Press("Close");
    // Level 23 puts the milestone of level 22 behind the player. The panel therefore points to the
    // next one, level 31, while the gift for 22 waits for the next visit to the lobby.
    user.SetUserLevel(23);
    player.Press("LEVEL 23");
    player.Wait(1.5);
    player.KeepPicture("milestone_panel");
    auto way = player.Get<LevelsMilestonePanelPresenter>().View();
    ASSERT_TRUE(way);
    EXPECT_EQ(way->PanelTextString(), "Level 31");
    player.Press("Play");
    GoHome();
    // Taken before the gift, so that the check does not depend on how many boosters the player
    // already owns.
    int boosters = player.Get<IUserInventoryModel>().GetAmount(GridItemType::LineBlastBooster);
    TakeGift("milestone");
    // 50 from the daily bonus and 100 from the milestone. A daily bonus given twice would show up
    // here.
    EXPECT_EQ(user.UserCoins(), UserModelDefaultValues::Coins + 150);
    EXPECT_EQ(player.Get<IUserInventoryModel>().GetAmount(GridItemType::LineBlastBooster), boosters + 1);
    EXPECT_TRUE(player.Get<LevelsMilestoneModel>().IsMilestoneCollected(22));

    // Those that were left behind come one after the other.
    for (int level : {14, 8})
        player.Get<LevelsMilestoneModel>().UnlockMilestone(level);
    player.Press("Play");
    GoHome();
    // Unlocked as 14 and then 8, they come as 8 and then 14, the lower level first, and both
    // within a single visit.
    for (int level : {8, 14})
    {
        TakeGift("milestone_late");
        EXPECT_TRUE(player.Get<LevelsMilestoneModel>().IsMilestoneCollected(level));
    }
    player.Press("Play");
    GoHome();
    // Three seconds leave time for a gift that would wrongly come again.
    player.Wait(3);
    EXPECT_FALSE(player.Sees("Box"));
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

// After a greeting the first one comes up before their eyes.
TEST_F(Gifts, AreExplainedByOneHandAlsoToWhoIsQuickerThanIt)
{
    player.WaitForTurn();
    player.RestartGame();
    player.Press("Play now");
    auto& popup = player.Get<DailyBonusPopupPresenter>();
    player.WaitFor([&] { return popup.IsWindowOpen(); });
    player.Wait(0.2);
    // The box is pressed 0.2 seconds after the window opens, to get ahead of the hand that
    // explains it.
    player.Press(popup.View()->TapToOpenButton()->Object());
    player.Wait(1.5);
    player.KeepPicture("daily_bonus_quick");
    // Exactly one tutorial view may exist: the quick press must neither remove the explanation nor
    // add a second one.
    EXPECT_EQ(popup.ViewSceneObject().GetAllInChildren<BaseTutorialView>().size(), 1u);
}

TEST_F(Gifts, AreTheirsAlsoWhenTheyLeaveWhileTheyFly)
{
    player.WaitForTurn();
    auto& user = player.Get<IUserModel>();
    auto& preferences = player.Get<IPlayerPrefsRepository>();
    // Six days collected, the last of them yesterday, keep the streak whole, so today's gift is
    // that of the seventh day, worth 250 coins.
    auto yesterday = DateTimeProvider::Instance->Now().Date() - TimeSpan::FromDays(1);
    preferences.SetInt("DailyBonus.Streak", 6);
    preferences.SetDateTime("DailyBonus.LastCollectedDate", yesterday);
    GoHome();
    player.WaitFor([&] { return player.Sees("Box"); });
    player.Wait(1);
    player.Press("Box");
    player.Wait(1.5);
    player.KeepPicture("daily_bonus_seventh");
    // Read before Collect, so that the 250 are measured against what the player had until then.
    int coins = user.UserCoins();
    player.Press("Collect");
    // The level starts to load right after the press, while the coins are still on their way.
    Forget(player.Get<ISceneLoader>().ExecuteAsync(SceneNames::Level));
    player.WaitForTurn();
    // This checks the visible count, which has to catch up with the gift although the lobby is
    // left in the middle of the show.
    EXPECT_EQ(user.UserCoinsVisible(), coins + 250);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(Gifts, OfTheDayAreWhatTheyShowAlsoAfterMidnight)
{
    player.WaitForTurn();
    MovedClock clock;
    auto& preferences = player.Get<IPlayerPrefsRepository>();
    preferences.SetInt("DailyBonus.Streak", 6);
    preferences.SetDateTime("DailyBonus.LastCollectedDate", clock->Now().Date() - TimeSpan::FromDays(1));
    int coins = player.Get<IUserModel>().UserCoins();
    GoHome();
    player.WaitFor([&] { return player.Sees("Box"); });
    // The day changes between the appearance of the box and the press on it, so the window shows
    // yesterday's gift.
    clock.Pass(TimeSpan::FromDays(1));
    TakeGift("daily_bonus_midnight");
    EXPECT_EQ(player.Get<IUserModel>().UserCoins(), coins + 250) << "the seventh day's";
    EXPECT_FALSE(player.Get<DailyBonusModel>().IsCollectedToday()) << "the next one is there, too";
    // The stored 6 made the shown gift the seventh. Once it is taken and the date has moved on,
    // the streak stands at the eighth day.
    EXPECT_EQ(player.Get<DailyBonusModel>().Streak(), 8);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(Gifts, WhoseGivingFailsKeepNobodyFromPlaying)
{
    GoHome();
    player.WaitFor([&] { return player.Sees("Box"); });
    // Throws in the middle of collecting, when the window reports the press.
    player.Get<DailyBonusPopupPresenter>().CollectClicked.Add(this, [] { throw std::runtime_error("oops"); });
    TakeGift("daily_bonus");
    player.Press("Play");
    player.WaitForTurn();
    // The failure is recorded exactly once, and Play still leads to a level.
    EXPECT_THAT(player.errors, testing::ElementsAre(testing::HasSubstr("oops")));
}
}
}
