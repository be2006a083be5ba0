/*
 * Plays the hourly bonus from its lobby icon through the steps to the gift, with restarts, passing
 * days and hasty presses in between. Coins are compared with the amount at the start, and the
 * bonus model is asked or pushed forward directly where playing would take long. Time is moved by
 * a clock that the game reads, so days pass between two frames.
 */
#include "account/user_model.h"
#include "ads/hourly_bonus/hourly_bonus_controller.h"
#include "foundation/time/date_time_provider.h"
#include "tests/ads/ad_viewer.h"
#include "tests/foundation/hand_clock.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
// Somebody in the lobby with nothing open.
class HourlyBonuses : public testing::Test
{
protected:
    HourlyBonuses()
    {
        player.WaitForTurn();
        ComeHome();
        before = Coins();
    }

    // Opening the level popup and closing it again leaves the lobby with no window in the way of
    // the icon.
    void ComeHome()
    {
        player.GoHome();
        player.OpenLevelPopup();
        player.Press("Close");
        player.Wait(1);
    }
    int Coins() { return player.Get<IUserModel>().UserCoins(); }
    HourlyBonusModel& Bonus() { return player.Get<HourlyBonusModel>(); }
    void PressIcon()
    {
        player.Press(player.Get<HourlyBonusLobbyIconPanelPresenter>().View()->Button().Object());
        player.Wait(1);
    }

    // A negative number moves the clock back.
    void PassDays(int days) { clock.Pass(TimeSpan::FromDays(days)); }

    // Stands before the player, so the game starts with this clock and is gone before it.
    MovedClock clock;
    AdViewer player{11};
    int before = 0;
};

TEST_F(HourlyBonuses, GrowFromStepToStepAndLeadToAGift)
{
    player.KeepPicture("hourly_icon");
    PressIcon();
    player.KeepPicture("hourly_main");
    player.Press("Collect");
    // The steps pay 10, 20 and 30 and the gift 40, which makes 10, 30, 60 and 100 in total. The
    // amount rises at the press, before the coins arrive on screen.
    EXPECT_EQ(Coins(), before + 10) << "the coins wait for their flight";
    player.Wait(3);
    player.Press("Collect");
    // Dying in the middle loses nothing, and doubles nothing.
    player.Wait(0.1);
    // The second step was just pressed: 10 + 20 must be there after the restart, neither 10 nor
    // 50.
    player.KillAndRestartGame();
    player.WaitForLobby();
    player.Wait(1);
    ComeHome();
    EXPECT_EQ(Coins(), before + 30);
    PressIcon();
    player.Press("Collect");
    player.Wait(3);
    player.KeepPicture("hourly_gift");
    EXPECT_EQ(Coins(), before + 60);
    // Closing the gift unopened doesn't lose it. The icon leads back to it.
    player.Press("Close"); // it comes again
    player.Wait(1);
    PressIcon();
    player.Wait(1);
    player.Press("Box");
    player.Wait(2);
    player.KeepPicture("hourly_gift_open");
    player.Press("Collect");
    player.Wait(4);
    EXPECT_EQ(Coins(), before + 100);
    // The other bonus takes its place at once.
    EXPECT_EQ(Bonus().ActiveType(), HourlyBonusType::Ads);
    player.KeepPicture("hourly_icon_ads");
    player.WaitForAd();
    PressIcon();
    player.KeepPicture("hourly_main_ads");
    // The ad disappears while the popup is open, so Watch finds none and must pay nothing.
    player.LeaveWithoutAds();
    player.Press("Watch");
    player.Wait(1);
    player.KeepPicture("hourly_no_ads");
    EXPECT_EQ(Coins(), before + 100);
    player.WaitForAd();
    player.Watch("Watch");
    // The first step for an ad pays 30, and it is credited while the ad still covers the game.
    EXPECT_EQ(Coins(), before + 130);
    player.Wait(4);
    player.CloseAd();
    player.Wait(0.5);
    player.KeepPicture("hourly_after_ad"); // the coins wait for who looks at the ad
    player.Wait(3);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(HourlyBonuses, GiveTheLastStepOnceToThoseWhoPressFast)
{
    // Uses up the steps in the model, so that the gift is what comes next.
    for (int step = 0; step < Bonus().ActiveConfiguration.AttemptsAmount; step++)
        Bonus().IncreaseAttempt();
    player.Press(player.Get<HourlyBonusLobbyIconPanelPresenter>().View()->Button().Object());
    player.Wait(0.1); // the popup is still on its way, and will lead to the gift
    // Calls the handler directly, as a quick finger might reach it before the popup settles. With
    // no step left it must pay nothing.
    player.Get<HourlyBonusMainPopupPresenter>().View()->MainButton().Clicked();
    EXPECT_EQ(Coins(), before);
    player.Wait(2);
    EXPECT_TRUE(player.Sees("Box"));
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(HourlyBonuses, LeadToTheGiftThatTheyPromiseAlsoAtMidnight)
{
    // Starts at 1 and so leaves one step to collect: of three, two are used.
    for (int step = 1; step < Bonus().ActiveConfiguration.AttemptsAmount; step++)
        Bonus().IncreaseAttempt();
    PressIcon();
    // Midnight passes with the popup open. The step collected now still has to lead to the gift,
    // although a new day would start the count again.
    PassDays(1);
    player.Press("Collect");
    player.Wait(4);
    EXPECT_TRUE(player.Sees("Box"));
    // It is still theirs when they come back for it, and costs them nothing of the new day.
    PassDays(1);
    player.KillAndRestartGame();
    player.WaitForLobby();
    ComeHome();
    int coins = Coins();
    EXPECT_EQ(Bonus().UsedAttemptsCount(), 0);
    PressIcon();
    player.Wait(1);
    player.Press("Box");
    player.Wait(2);
    player.Press("Collect");
    player.Wait(4);
    // The gift adds 40, and the first step of the new day another 10, which makes 50.
    EXPECT_EQ(Coins(), coins + 40);
    EXPECT_TRUE(Bonus().IsReady());
    PressIcon();
    player.Press("Collect");
    EXPECT_EQ(Coins(), coins + 50);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(HourlyBonuses, TellWhenTheyComeAgain)
{
    // Starting a cooldown reads its length from the active configuration, so it is set before each
    // of the two starts.
    Bonus().ActiveConfiguration.Cooldown = TimeSpan::FromHours(0.5);
    Bonus().StartCooldown();
    Bonus().ActiveConfiguration.Cooldown = TimeSpan::FromHours(0.5);
    Bonus().StartCooldown();
    player.Wait(0.2);
    player.KeepPicture("hourly_icon_waits");
    EXPECT_FALSE(Bonus().IsReady());
    PressIcon();
    player.KeepPicture("hourly_cooldown");
    player.Press("See you!");
    player.Wait(1);
    // Seen from a day earlier, the cooldown would end in more than 24 hours. It has to count as
    // over instead.
    PassDays(-1);
    player.Wait(2);
    EXPECT_EQ(player.Get<HourlyBonusLobbyIconPanelPresenter>().View()->TimeLeft().TimeLeft(), TimeSpan())
        << "it was ready the day before";
    // This step belongs to the earlier day. The test then asks nothing that would reset it, so the
    // icon has to do so by itself while the player waits.
    Bonus().IncreaseAttempt();
    PassDays(1);
    player.Wait(2);
    EXPECT_EQ(Bonus().UsedAttemptsCount(), 0) << "the icon shows yesterday's step";
    EXPECT_THAT(player.errors, testing::IsEmpty());
}
}
}
