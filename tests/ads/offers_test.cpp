/*
 * Plays the game through an AdViewer and checks the ads offered for lives, moves and a star: what
 * they give, which presses must not begin one, and how they get on with closing windows, a lost
 * network and a level's clock. AskForLives and RunOutOfMoves bring the game to an offer, both
 * after WaitForAd, so that an ad is ready by then. Watch earns the reward but leaves the ad on the
 * screen, so a test can look at the game under it before it calls CloseAd.
 */
#include "account/user_model.h"
#include "ads/offers/out_of_moves_ad_panel.h"
#include "ads/offers/refill_lives_ad_panel.h"
#include "economy/lives/lives_model.h"
#include "economy/lives/refill_lives_window_presenter.h"
#include "engine/outside/files.h"
#include "engine/text/text.h"
#include "foundation/time/date_time_provider.h"
#include "lobby/bottom_panel/lobby_bottom_panel_presenter.h"
#include "round/fail_conditions/time_span_level_fail.h"
#include "round/more_moves/out_of_moves_window_presenter.h"
#include "tests/ads/ad_viewer.h"
#include "tests/foundation/hand_clock.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
class AdOffers : public testing::Test
{
protected:
    AdOffers() { player.WaitForTurn(); }
    void AskForLives()
    {
        player.GoHome();
        player.WaitForAd();
        // Without lives, Play brings up the offer of more instead of beginning the level.
        player.Get<ILivesModel>().SetUserLives(0);
        player.OpenLevelPopup();
        player.Press("Play");
        player.Wait(1);
    }
    void RunOutOfMoves(double secondsToLook = 1)
    {
        player.WaitForAd();
        // All shots but one are taken from the model and the last is really fired, so that the
        // level ends by its own rules.
        while (player.ShotsLeft() > 1)
            player.Get<BubbleLevelModel>().DecrementShotsLeft();
        player.Shoot({4.8f, -4});
        player.WaitFor([&] { return player.Get<OutOfMovesWindowPresenter>().IsWindowOpen(); });
        // After a short look such as 0.3 s the offer doesn't accept a press yet; the usual second
        // is long enough.
        player.Wait(secondsToLook);
    }
    // What the logs server has heard of the ad for moves.
    static void ExpectReports(int moves)
    {
        std::map<std::string, Json> last;
        auto text = ReadText(DataFolder() / "reports.jsonl");
        for (auto line : Split(std::string_view(text), '\n'))
            if (!line.empty())
            {
                auto report = Json::Parse(line);
                // A later record replaces an earlier one with the same message, so the checks see
                // the last report of each kind. Lines without a record are passed over.
                if (auto* record = report.Find("record"))
                    last[record->Get("message", "")] = *record;
            }
        // A key that isn't there reads as an empty text, so a missing value fails like a wrong
        // one.
        auto expect = [&](const char* name, const char* key, const char* value)
        { EXPECT_EQ(last[name].Get(key, ""), value) << name << " " << last[name].Write(); };
        expect("AdDisplayStart", "placement", "out_of_moves");
        expect("AdDisplayFinish", "ad_status", "success");
        expect("AdRevenuePaid", "ad_format", "rewarded");
        expect("GoodsEarned", "sub_reason", "rewarded_ad_watched");
        EXPECT_GT(last["AdRevenuePaid"].Get("ad_revenue", 0.0), 0);
        EXPECT_EQ(last["GoodsEarned"].Get("more_moves", 0), moves);
    }
    int Lives() { return player.Get<ILivesModel>().UserLives(); }

    AdViewer player{11};
};

TEST_F(AdOffers, GiveLivesOnceAlsoWhenTheGameDiesUnderTheAd)
{
    AskForLives();
    player.KeepPicture("ad_lives");
    int lives = player.Get<RefillLivesAdPanelPresenter>().Properties()->Amount;
    player.Watch(player.OfferButton<RefillLivesAdPanelPresenter>());
    EXPECT_GT(lives, 1);
    EXPECT_EQ(Lives(), lives);
    // The ad is still open here, as CloseAd was not called. The lives were given under it and must
    // be saved by now, and the restart must not give them a second time.
    player.KillAndRestartGame();
    player.WaitForLobby();
    EXPECT_EQ(Lives(), lives);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

// The offer came up under the finger.
TEST_F(AdOffers, BeginNoAdForAPressThatWasOnItsWay)
{
    AskForLives();
    player.Press("Close");
    player.Wait(1);
    // Opened without waiting for its task, so that the test can catch the moment when the offer's
    // view appears and press 0.4 s later.
    Forget(player.Get<RefillLivesWindowPresenter>().TryInstantiateAndOpenWindowAsync());
    auto& offer = player.Get<RefillLivesAdPanelPresenter>();
    player.WaitFor([&] { return !!offer.View(); });
    player.Wait(0.4);
    player.Press(offer.View()->PlayAdButton().Object());
    player.Wait(1);
    EXPECT_FALSE(player.Get<services::AdNetwork>().IsShowing());
}

TEST_F(AdOffers, TellWhoGetsNoAd)
{
    AskForLives();
    player.Press(player.OfferButton<RefillLivesAdPanelPresenter>());
    player.Wait(1);
    // This ad is left before its end, which brings no lives but needs no explanation. The later
    // press finds no ad at all, and only then does the tooltip come up.
    player.Press("Close");
    player.Press("Leave");
    player.Wait(1);
    player.KeepPicture("ad_left");
    EXPECT_FALSE(player.Get<MessageTooltipPanelPresenter>().View()) << "they had one";
    player.LeaveWithoutAds();
    player.Press(player.OfferButton<RefillLivesAdPanelPresenter>());
    player.Wait(1);
    player.KeepPicture("ad_refused");
    EXPECT_TRUE(player.Get<MessageTooltipPanelPresenter>().View());
    EXPECT_EQ(Lives(), 0);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(AdOffers, AreNotThereWithoutANetworkAndComeBackWithIt)
{
    auto& network = player.Get<services::AdNetwork>();
    network.switches.isOffline = true;
    player.Wait(5); // what was on its way
    player.LeaveWithoutAds();
    player.GoHome();
    player.Wait(20);
    player.Get<ILivesModel>().SetUserLives(0);
    player.OpenLevelPopup();
    player.Press("Play");
    player.Wait(1);
    EXPECT_FALSE(player.Get<RefillLivesAdPanelPresenter>().View());
    player.Press("Close");
    network.switches.isOffline = false;
    // Ends only if ads are loaded again without any help from the player once the network is back.
    player.WaitForAd();
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(AdOffers, KeepThePlayerPostedWhileAnAdTakesItsTime)
{
    AskForLives();
    player.Get<services::AdNetwork>().switches.isSlow = true;
    player.Press(player.OfferButton<RefillLivesAdPanelPresenter>());
    player.Wait(2);
    player.KeepPicture("ad_slow");
    // Press throws when it can't press the button, so the other way to get lives is closed while
    // the ad is on its way.
    EXPECT_THROW(player.Press("900"), std::runtime_error) << "it would be bought besides";
    PlayUntil([this] { return Lives() > 0; }, FrameLoop::UsualFrame);
    player.KeepPicture("ad_slow_shown");
    player.CloseAd();
    player.Press("Play"); // "Lives restored!"
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(AdOffers, GiveAStarForTheNextTask)
{
    player.Get<IUserModel>().SetUserStars(0);
    player.GoHome();
    player.WaitForAd();
    player.OpenLevelPopup();
    player.Press("Close");
    player.Wait(1);
    player.Press(player.Get<LobbyBottomPanelPresenter>().View()->TasksButton().Object());
    player.Wait(1.5);
    player.KeepPicture("ad_star");
    player.Watch("Watch ad to earn 1 chef's hat");
    // The star counts as soon as the ad has been watched, before it is closed.
    EXPECT_EQ(player.Get<IUserModel>().UserStars(), 1);
    player.CloseAd();
    player.Wait(1);
    player.KeepPicture("ad_star_given");
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(AdOffers, GiveMovesAndTheLevelGoesOn)
{
    RunOutOfMoves();
    player.KeepPicture("ad_moves");
    int moves = player.Get<OutOfMovesAdPanelPresenter>().Properties()->MoreMovesConfig.MoreMoveReward;
    player.Watch(player.OfferButton<OutOfMovesAdPanelPresenter>());
    EXPECT_GT(moves, 2);
    // No shots were left, so what is there now is exactly the reward, and the next shot makes it
    // one less.
    EXPECT_EQ(player.ShotsLeft(), moves);
    player.CloseAd();
    player.WaitForTurn();
    player.Shoot({4.8f, -4});
    player.WaitForTurn();
    EXPECT_EQ(player.ShotsLeft(), moves - 1);
    EXPECT_THAT(player.errors, testing::IsEmpty());
    ExpectReports(moves);
}

TEST_F(AdOffers, BeginNoAdWithAPressMeantForTheNextShot)
{
    RunOutOfMoves(0.3);
    player.Press(player.Get<OutOfMovesAdPanelPresenter>().View()->PlayAdButton().Object());
    player.Wait(2);
    EXPECT_FALSE(player.Get<services::AdNetwork>().IsShowing());
}

TEST_F(AdOffers, LeaveWithTheirWindow)
{
    RunOutOfMoves();
    Ref<Button> offer = &player.Get<OutOfMovesAdPanelPresenter>().View()->PlayAdButton();
    player.Press("Close");
    player.Wait(0.05);
    // The window is closing, but its button must still exist after 0.05 s, or the test would prove
    // nothing. Clicked is called directly, and even so no ad may begin.
    ASSERT_TRUE(offer);
    offer->Clicked();
    player.Wait(2);
    EXPECT_FALSE(player.Get<services::AdNetwork>().IsShowing());
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(AdOffers, BringNoLivesIntoALevelThatCostsNone)
{
    player.BeginLevel(R"({"shotsCount": 9, "bubbles": "1,1,2,2", "goals": [{"LevelGoalType": "CleaAllBubbles"}],
        "features": [{"type": "Lives", "enabled": false}]})");
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(AdOffers, StopTheClockOfALevelAgainstTime)
{
    // It begins under the ad that was watched for it.
    player.WaitForAd();
    auto watching = player.Get<AdsProvider>().ShowAdAsync(AdFormat::Rewarded, AdPlacement::LevelFailedFreeBoosters);
    // The task is done while the ad still covers the game, so the level begins under it, and 3 s
    // later its clock must still show about 30.
    player.WaitFor([&] { return watching.IsDone(); });
    player.BeginLevel(
        R"({"shotsCount": 2, "bubbles": "1,1,1,1", "goals": [{"LevelGoalType": "CleaAllBubbles"}], "buckets": [{"shotsCount": -1, "weights": [0, 0, 1]}],
        "failConditions": [{"LevelFailConditionType": "TimeSpan", "seconds": 30}, {"LevelFailConditionType": "OutOfShots"}]})");
    player.Wait(3);
    EXPECT_NEAR(player.Get<TimeSpanLevelFailModel>().SecondsRemains(), 30, 0.5);
    player.CloseAd();
    player.WaitForAd();
    player.Shoot({0, 3});
    player.WaitForTurn();
    player.Shoot({3, 3});
    player.WaitFor([&] { return player.Get<OutOfMovesWindowPresenter>().IsWindowOpen(); });
    player.Wait(1);
    player.Watch(player.OfferButton<OutOfMovesAdPanelPresenter>());
    player.Wait(2);
    auto& clock = player.Get<TimeSpanLevelFailModel>();
    float left = clock.SecondsRemains();
    // A clock that has run out would stand still anyway, so some time has to be left for the next
    // checks.
    EXPECT_GT(left, 0);
    MovedClock time;
    auto pass = [&](double seconds)
    {
        time.Pass(TimeSpan::FromSeconds(seconds));
        player.Wait(0.1);
    };
    pass(60); // the player looks at the kites
    // With 25 s left, for example, the minute under the ad must leave 23 to 27, and the 10 s after
    // closing it 12 to 18.
    EXPECT_NEAR(clock.SecondsRemains(), left, 2);
    player.CloseAd();
    player.WaitForTurn();
    pass(10);
    EXPECT_NEAR(clock.SecondsRemains(), left - 10, 3);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}
}
}
