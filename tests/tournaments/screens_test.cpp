/*
 * Plays whole tournaments as a player would, from a card in the lobby through the level to the
 * leaderboard and its prize, and checks tickets, coins, points and lessons on the way. One fixture
 * holds the clock, the content folder and the game; the others add a lobby lesson, an entered
 * level or spoilt templates. Tests get there by GoThere, or by GoToTournaments after
 * KillAndRestartGame, and then press buttons by their text. What is checked after a restart has to
 * come from what the game had stored. Results that take time are made due by moving the clock by
 * hand.
 */
#include "account/user_model.h"
#include "engine/outside/files.h"
#include "engine/screens/ui_frame.h"
#include "foundation/time/date_time_provider.h"
#include "level/records/levels_model.h"
#include "live_events/rivals/player_row.h"
#include "lobby/tutorials/tutorials_manager.h"
#include "round/fail_conditions/level_resume.h"
#include "round/inventory/inventory_panel_controller.h"
#include "round/max_score_finished/max_score_time_limited_level_finished_presenter.h"
#include "tests/engine/temporary_folder.h"
#include "tests/foundation/hand_clock.h"
#include "tests/play/player.h"
#include "tournaments/configuration/tournaments_configuration_service.h"
#include "tournaments/entry/tournament_level_loader.h"
#include "tournaments/leaderboard/leaderboard_payload_generator.h"
#include "tournaments/leaderboard/leaderboard_window_presenter.h"
#include "tournaments/level/tournament_lessons.h"
#include "tournaments/level/tournaments_level_quit_window.h"
#include "tournaments/played/tournaments_history_timer.h"
#include "tournaments/screen/tournaments_lobby_controller.h"
#include "tournaments/screen/tournaments_panel_presenter.h"

#include <gmock/gmock.h>

#include <fstream>
#include <set>

namespace velmora
{
namespace
{
using testing::IsEmpty;

// Somebody at the tournaments. Some templates may be spoilt.
class TournamentsScreen : public testing::Test
{
protected:
    explicit TournamentsScreen(const std::vector<std::string>& spoiltTemplates = {})
    {
        std::filesystem::create_directories(content.Path() / "templates");
        for (auto& name : spoiltTemplates)
            std::ofstream(content.Path() / "templates" / (name + ".json")) << R"({"NoSuchComponent": {}})";
        // The game is made only now, because the spoilt files must lie in the folder before
        // anything is built on its path. That is why player is an optional: members are
        // initialised before this body runs.
        player.emplace(12, 7, content.Path());
    }

    // The first card with this name, and on it this button.
    void PressOnCard(const std::string& name, const std::string& button)
    {
        auto& list = player->Get<TournamentsPanelPresenter>().View()->ScrollRect();
        for (auto* card : list.Content().Children())
            if (card->Find("Name")->Require<Label>().Text() == name)
            {
                list.ScrollTo(*card);
                player->Wait(0.1);
                return player->Press(*card->Find(button));
            }
        throw std::runtime_error("There is no card " + name);
    }
    // From the lobby.
    void GoToTournaments()
    {
        player->WaitForLobby();
        player->Wait(1);
        // A window may have come up over the lobby and would lie between the finger and the tab.
        // One at most is closed here, and that before the tab is pressed.
        if (player->Sees("Close"))
            player->Press("Close");
        player->Wait(0.5);
        player->Press(player->Get<LobbyScreensPresenter>().View()->Toggles().at(LobbyScreenIds::Tournaments)->Object());
        player->Wait(1);
    }
    // For a player who is still in a level, as after the fixture's constructor: waits for a turn,
    // goes home and then takes the way from the lobby. After a restart the tests call
    // GoToTournaments alone.
    void GoThere()
    {
        player->WaitForTurn();
        player->GoHome();
        GoToTournaments();
    }
    // The order matters. Members are destroyed from the last to the first, so the game goes before
    // the features, the folder and the clock it was made with. Keep player last.
    MovedClock clock;
    TemporaryFolder content;
    PlayersHave tournaments{{FeatureType::Tournaments, FeatureType::PreLevelBoosters}};
    std::optional<Player> player;
};

TEST_F(TournamentsScreen, TheFirstTournamentFromItsCardToItsPrize)
{
    GoThere();
    player->KeepPicture("tournaments");
    player->Press("Free");
    player->WaitFor([this] { return player->IsInLevel(); });
    player->Wait(0.3);
    player->TapWindow({0, 0}); // it is still being loaded
    player->Wait(2.2);
    player->KeepPicture("tournament_lesson");
    auto& done = player->Get<ITutorialsStateStorage>();
    // The tap made during loading must not have counted as the answer to the lesson. The next tap
    // is the one that does.
    EXPECT_FALSE(done.IsExecuted("PresentTimeLimitedLevelTutorial")) << "nobody had seen it yet";
    player->Tap({0, 0});
    player->Wait(0.5); // until the dark is gone
    EXPECT_TRUE(done.IsExecuted("PresentTimeLimitedLevelTutorial"));
    player->WaitForTurn();
    auto& booster =
        player->Get<InventoryPanelController>().TryGetInventoryItemView(GridItemType::LineBlastBooster)->Object();
    player->Tap(booster.Position());
    player->Wait(0.5);
    EXPECT_EQ(booster.GetInChildren<InventoryPanelItemTooltipView>()->Message(), "Not in tournaments");
    player->KeepPicture("tournament_begins");
    player->PlayUntilTheEnd([this] { player->ShootWell(); });
    player->Wait(2);
    player->KeepPicture("tournament_score");
    player->Press("Continue");
    player->WaitFor([this] { return !player->IsInLevel(); });
    player->Wait(3);
    player->KeepPicture("tournament_name");
    player->Press("That's me");
    // The board is looked at three times, 1.5 seconds apart, because its rows move. insert gives
    // false for a text that is there already, so rows that read 1, 2, 2 fail at the third, even
    // halfway through the climb.
    for (auto* moment : {"comes", "climbs", "stands"})
    {
        player->Wait(1.5);
        player->KeepPicture(fmt::format("tournament_board_{}", moment));
        std::set<std::string> places;
        for (auto* row : player->Get<LeaderboardWindowPresenter>().View()->Object().GetAllInChildren<PlayerRow>())
        {
            auto& place = row->Object().Find("Place/Text")->Require<Label>().Text();
            EXPECT_TRUE(places.insert(place).second) << moment << ": two are " << place;
        }
    }
    auto reports = ReadText(DataFolder() / "reports.jsonl");
    for (auto* told : {R"("live_event_state":"joined")", R"("live_event_state":"finished")", R"("place_finished":)"})
        EXPECT_THAT(reports, testing::HasSubstr(told));
    EXPECT_THAT(player->errors, IsEmpty());
}

TEST_F(TournamentsScreen, ExplainsItself)
{
    GoThere();
    PressOnCard("Grand Regatta", "Info");
    player->Wait(1);
    player->KeepPicture("tournament_preview");
    player->Press("Close");
    player->Wait(0.5);
    PressOnCard("Bubble Sprint", "Info");
    player->Wait(1);
    player->KeepPicture("tournament_preview_coins");
    player->Press("Close");
    player->Wait(0.5);
    player->Press(player->Get<TournamentsPanelPresenter>().View()->InfoButton().Object());
    player->Wait(1);
    player->KeepPicture("tournaments_info");
    player->Press("Let's go!");
    player->Wait(0.5);
    player->Press(player->Get<TournamentsPanelPresenter>().View()->TicketsButton().Object());
    player->Wait(0.6);
    player->KeepPicture("tournaments_tickets");
    PressOnCard("Rising Tide", "Play");
    player->Wait(1);
    player->KeepPicture("tournament_without_ticket");
    player->Press("Got it!");
    player->Wait(1);
    EXPECT_FALSE(player->IsInLevel());
    EXPECT_THAT(player->errors, IsEmpty());
}

// Both ways of winning: a chest that opens, and coins that fly from the board to their counter.
TEST_F(TournamentsScreen, PrizesFlyToWhereTheyAreCounted)
{
    player->Get<IPlayerPrefsRepository>().SetBoolean("IsFistTournamentFinished", true);
    player->Get<IUserModel>().SetIsUserNameEntered(true);
    GoThere();
    int coins = player->Get<IUserModel>().UserCoins();
    for (auto& tournament : player->Get<ITournamentsConfigurationService>().Configurations())
        if (tournament->Name == "Grand Regatta" || tournament->Name == "Bubble Sprint")
            player->Get<LeaderboardPayloadGenerator>().Generate(2'000'000, Guid::Random(), *tournament, {});
    // The expected coins are worked out from the boards themselves. Goods of other types add 0: a
    // reward of 300 coins and 1 ticket would raise the sum by 300. PlayerReward is dereferenced,
    // so both boards must have won something.
    for (auto& [guid, board] : player->Get<LeaderboardPayloadService>().LeaderboardPayloads())
        for (auto& prize : board.PlayerReward()->Goods)
            coins += prize->GoodsType() == GoodsType::Coins ? prize->Amount() : 0;
    player->WaitFor([this] { return player->Sees("Collect coins"); });
    player->Press("Collect coins");
    player->Wait(0.5);
    player->KeepPicture("tournament_coins_fly");
    player->WaitFor([this] { return player->Sees("Open chest"); });
    player->Press("Open chest");
    player->Wait(0.9);
    player->KeepPicture("tournament_chest_opens");
    player->Press("Collect");
    player->Wait(0.6);
    player->KeepPicture("tournament_prizes_fly");
    player->Wait(2);
    player->KeepPicture("tournament_prizes_counted");
    EXPECT_EQ(player->Get<IUserModel>().UserCoins(), coins);
    EXPECT_TRUE(player->Get<LeaderboardPayloadService>().LeaderboardPayloads().empty());
    EXPECT_THAT(player->errors, IsEmpty());
}

// The program is killed wherever money or a prize changes hands.
TEST_F(TournamentsScreen, NothingPaidIsLostAndNothingWonIsPaidTwice)
{
    // The model is fetched on each call, so the lambda still reads the running game after
    // KillAndRestartGame.
    auto tickets = [this] { return player->Get<TournamentTicketsInventoryModel>().UserTickets(); };
    // Four tickets pay for two entries at 2 each: 4 - 2 = 2 after the first press, and 0 if the
    // second one were charged as well.
    player->Get<TournamentTicketsInventoryModel>().SetUserTickets(4);
    player->Get<IPlayerPrefsRepository>().SetBoolean("IsFistTournamentFinished", true);
    player->Get<IUserModel>().SetIsUserNameEntered(true);
    GoThere();

    // hold serves twice: its address is the key of the subscription, and it keeps the lock that
    // the handler takes. While the lock is held the entry is paid but the level doesn't start, and
    // this is the moment in which the game gets killed.
    Disposable hold;
    player->Get<TournamentLevelLoader>().TournamentStarting.Add(&hold, [&](IDeferredInvocation& start)
                                                                { hold = start.Lock(); });
    PressOnCard("Rising Tide", "Play");
    PressOnCard("Rising Tide", "Play");
    player->Wait(1);
    EXPECT_EQ(tickets(), 2) << "two presses are one entry";
    hold.Cancel();
    player->KillAndRestartGame();
    // The new game has to find the entry that was paid but not begun, and give the 2 tickets back
    // without being asked.
    GoToTournaments();
    EXPECT_EQ(tickets(), 4) << "the level never began";

    // This time the level does begin, so the 2 tickets stay spent although the game is killed
    // again.
    PressOnCard("Rising Tide", "Play");
    player->WaitFor([this] { return player->IsInLevel(); });
    player->WaitForTurn();
    player->KeepPicture("tournament_tide");
    player->ShootWell();
    player->WaitForTurn();
    player->Get<ScoreModel>().Add(50000);
    player->Wait(0.1);
    player->KillAndRestartGame();
    GoToTournaments();
    EXPECT_EQ(tickets(), 2);
    player->KeepPicture("tournament_pending");
    player->Press("Great!");
    player->Wait(1);
    player->Get<TournamentsPanelPresenter>().View()->ScrollRect().SetScrolledPart({0, 1});
    player->Wait(0.1);
    player->KeepPicture("tournament_pending_card");

    clock.Pass(TimeSpan::FromSeconds(150));
    player->WaitFor([this] { return player->Sees("Open chest"); });
    player->Wait(4);
    player->KeepPicture("tournament_won");
    auto& board = player->Get<LeaderboardPayloadService>().LeaderboardPayloads().begin()->second;
    // The sum is taken before the restart, as board belongs to the game that is about to end. It
    // relies on the last of the goods being coins: with 1000 in hand and a last good of 300, 1300
    // are expected.
    int coins = player->Get<IUserModel>().UserCoins() + board.PlayerReward()->Goods.back()->Amount();
    player->Press("Open chest");
    player->Wait(0.1);
    // The game dies a tenth of a second after the press; the test above takes its picture of the
    // opening chest only after 0.9. By now the coins and the removal of the board must both be
    // stored: the first alone would pay twice, the second alone would lose the prize.
    player->KillAndRestartGame();
    GoToTournaments();
    EXPECT_EQ(player->Get<IUserModel>().UserCoins(), coins);
    EXPECT_TRUE(player->Get<LeaderboardPayloadService>().LeaderboardPayloads().empty());
    EXPECT_FALSE(player->Get<LeaderboardWindowPresenter>().IsWindowOpen());
    EXPECT_THAT(player->errors, IsEmpty());
}

// A player who has done every lobby tutorial except the one for the first tournament.
// Player::Events is static, so what the constructor puts there would stay for the tests that
// follow if the destructor didn't clear it.
class FirstTournament : public TournamentsScreen
{
protected:
    FirstTournament()
    {
        Player::Events = {FeatureType::Tutorials};
        player->WaitForTurn();
        // The comparison is stored as a number: 1 marks a tutorial as done, 0 leaves
        // FirstTournament open. This comes before GoHome, so that it is written when the lobby
        // opens.
        for (auto& name : FindSettings<LobbyTutorials>("lobby_tutorials")->Tutorials)
            player->Get<IPlayerPrefsRepository>().SetInt("Tutorials." + name + ".Executed", name != "FirstTournament");
        player->GoHome();
    }
    ~FirstTournament() override { Player::Events.clear(); }

    // Unlike GoToTournaments this closes no window and doesn't wait for the lobby, so a lesson on
    // the screen is left as it is.
    void PressTab()
    {
        player->Press(player->Get<LobbyScreensPresenter>().View()->Toggles().at(LobbyScreenIds::Tournaments)->Object());
        player->Wait(1.2);
    }
    void Begin()
    {
        player->Press("Free");
        player->WaitFor([this] { return player->IsInLevel(); });
        player->WaitForTurn();
    }
    int IsLearned() { return player->Get<IPlayerPrefsRepository>().GetInt("Tutorials.FirstTournament.Executed"); }
};

TEST_F(FirstTournament, IsShownToWhoIsNew)
{
    player->Wait(2);
    player->KeepPicture("tournaments_tab_lesson");
    PressTab();
    player->KeepPicture("tournaments_card_lesson");
    Begin();
    EXPECT_EQ(IsLearned(), 1);
    EXPECT_THAT(player->errors, IsEmpty());
}

TEST_F(FirstTournament, IsFoundByWhoIsQuickerThanItsLesson)
{
    auto& screens = player->Get<LobbyScreensPresenter>();
    player->WaitFor([&] { return screens.View() && screens.IsScreensSet(); });
    // The toggle is set directly. No touch is sent, so nothing that lies over the lobby can hold
    // it up, and the player is at the tournaments without having followed the lesson.
    screens.View()->Toggles().at(LobbyScreenIds::Tournaments)->SetOn(true);
    player->Wait(2);
    Begin();
    EXPECT_EQ(IsLearned(), 0);
    EXPECT_THAT(player->errors, IsEmpty());
}

// ---- In the level

class TournamentLevelScreens : public TournamentsScreen
{
protected:
    using TournamentsScreen::TournamentsScreen;

    void Enter(const std::string& name)
    {
        player->Get<TournamentTicketsInventoryModel>().SetUserTickets(4);
        player->Get<IPlayerPrefsRepository>().SetBoolean("IsFistTournamentFinished", true);
        player->Get<IUserModel>().SetIsUserNameEntered(true);
        GoThere();
        PressOnCard(name, "Play");
        player->WaitFor([this] { return player->IsInLevel(); });
        player->WaitForTurn();
    }
    void AskToLeave()
    {
        player->Get<LevelGameSettingsPopupController>().TryOpenWindow();
        player->Wait(0.7);
        player->Press("Leave level");
        player->Wait(0.7);
    }
    float SecondsLeft() { return player->Get<TimeSpanLevelFailModel>().SecondsRemains(); }
};

TEST_F(TournamentLevelScreens, LeavingIsAskedForAndTimeRunsOn)
{
    Enter("Bubble Sprint");
    player->ShootWell();
    player->WaitForTurn();
    player->Get<LevelGameSettingsPopupController>().TryOpenWindow();
    player->Wait(0.7);
    float before = SecondsLeft();
    clock.Pass(TimeSpan::FromSeconds(20));
    player->Wait(0.1);
    player->KeepPicture("tournament_settings");
    // One second of slack is left: from 50 seconds, anything below 31 will do after 20 have
    // passed. A clock that stood still behind the window would show about 50.
    EXPECT_LT(SecondsLeft(), before - 19) << "nobody thinks for nothing behind the settings";
    player->Press("Close");
    player->Wait(0.7);
    AskToLeave();
    player->KeepPicture("tournament_quit");
    player->Press("Play on");
    player->WaitForTurn();
    // Asked a second time, now to let the time run out over the open question. The end of the
    // level must put that window away by itself, without an answer.
    AskToLeave();
    clock.Pass(TimeSpan::FromSeconds(60));
    player->WaitFor([this] { return player->Get<MaxScoreTimeLimitedLevelFinishedPresenter>().IsWindowOpen(); });
    EXPECT_FALSE(player->Get<TournamentsLevelQuitWindowPresenter>().IsWindowOpen());
    player->Wait(1);
    player->KeepPicture("tournament_time_up");
    EXPECT_THAT(player->errors, IsEmpty());
}

TEST_F(TournamentLevelScreens, LeavingEndsTheLevelWithItsPoints)
{
    Enter("Bubble Sprint");
    player->ShootWell();
    player->WaitForTurn();
    int score = player->Get<ScoreModel>().TotalScore();
    AskToLeave();
    player->Press("Leave");
    player->WaitForLobby();
    player->Wait(1);
    EXPECT_EQ(player->Get<LobbyScreensPresenter>().CurrentIndex(), LobbyScreenIds::Tournaments);
    EXPECT_EQ(player->Get<TournamentsHistoryModel>().HistoryPayloads().begin()->second.Score, score);
    EXPECT_TRUE(player->Sees("Great!"));
    EXPECT_THAT(player->errors, IsEmpty());
}

// The cheer counts the shots that are left one by one: 1000, 2000 and 3000 points.
TEST_F(TournamentLevelScreens, WhoClosesTheGameOverTheCheerKeepsAllPoints)
{
    player->Get<IPlayerPrefsRepository>().SetBoolean("IsFistTournamentFinished", true);
    GoThere();
    // Only the third weight isn't 0, so all shots match the bubbles and one of them clears the
    // board. That uses 1 shot of 4 and leaves 3 for the cheer: 1000 + 2000 + 3000 = 6000 points.
    std::string easy = R"({"shotsCount": 4, "IsRecolorEnabled": false, "bubbles": "2,2,2,2",
        "buckets": [{"shotsCount": -1, "weights": [0, 0, 1]}], "goals": [{"LevelGoalType": "MaxScore"}],
        "failConditions": [{"LevelFailConditionType": "TimeSpan", "seconds": 60}]})";
    auto& sprint = *std::ranges::find(player->Get<ITournamentsConfigurationService>().Configurations(), "Bubble Sprint",
                                      [](auto& tournament) { return tournament->Name; });
    // The written level runs under the hash and name of the real tournament, so its score is
    // stored as a result of Bubble Sprint. Forget lets go of the task; the line after it waits for
    // the level instead.
    Forget(player->Get<TournamentLevelLoader>().TryLoadLevel(
        sprint->Hash(), sprint->Name, 0, 0, {easy, player->Get<BubbleLevelVoFactory>().ParseLevel(easy)}));
    player->WaitFor([this] { return player->IsInLevel(); });
    player->WaitForTurn();
    player->Shoot({-3.5f, 6});
    auto& score = player->Get<ScoreModel>();
    player->WaitFor([&] { return score.LevelCompleteScore() > 0; });
    // The total is read as soon as there is a completion score, with the whole cheer still to be
    // added: at 500 points, 6500 are expected. The game is killed right after, so the result can't
    // depend on the counting being watched to its end.
    int points = score.TotalScore() + 6000;
    player->KillAndRestartGame();
    GoToTournaments();
    EXPECT_EQ(player->Get<TournamentsHistoryModel>().HistoryPayloads().begin()->second.Score, points);
    EXPECT_THAT(player->errors, IsEmpty());
}

TEST_F(TournamentLevelScreens, TheClockWaitsForWhoIsAwayButNotForEver)
{
    Enter("Grand Regatta");
    auto& app = player->Get<IAppLifeCycleNotifier>();
    auto goAway = [&](double seconds)
    {
        app.ApplicationPauseStateChanged(true);
        clock.Pass(TimeSpan::FromSeconds(seconds));
        app.ApplicationPauseStateChanged(false);
        player->Wait(1);
    };
    float before = SecondsLeft();
    goAway(500);
    player->KeepPicture("tournament_paused");
    player->Press("Play on");
    player->WaitForTurn();
    EXPECT_NEAR(SecondsLeft(), before, 2);
    clock.Pass(TimeSpan::FromSeconds(20));
    player->Wait(0.1);
    EXPECT_NEAR(SecondsLeft(), before - 20, 2);
    // Absences add up. After 500 + 390 = 890 seconds the player still gets a turn; 30 more make
    // 920, and then Play on leads to the finished window instead.
    goAway(390);
    player->Press("Play on");
    player->WaitForTurn();
    goAway(30);
    player->Press("Play on");
    player->WaitFor([this] { return player->Get<MaxScoreTimeLimitedLevelFinishedPresenter>().IsWindowOpen(); });
    EXPECT_THAT(player->errors, IsEmpty());
}

TEST_F(TournamentLevelScreens, TheNextMissIsExplainedOnce)
{
    Enter("Rising Tide");
    auto& left = player->Get<GenerateRowsModel>().MissedMatchesCountLeft;
    left.SetValue(1);
    left.SetValue(0);
    player->Wait(0.4);
    // The finger is down while the lesson comes and is lifted half a second later. That release
    // must not pass for the tap that ends the lesson, so it still counts as unseen below.
    player->PressAt({0, 0}); // they aim again already
    player->Wait(0.5);
    player->Release();
    player->Wait(0.1);
    player->KeepPicture("tournament_rows_lesson");
    auto& done = player->Get<ITutorialsStateStorage>();
    EXPECT_FALSE(done.IsExecuted("PresentRowGeneratorTutorial")) << "nobody had seen it yet";
    player->Tap({0, 0});
    player->WaitFor([&] { return done.IsExecuted("PresentRowGeneratorTutorial"); });
    EXPECT_THAT(player->errors, IsEmpty());
}

// ---- With faults

class SpoiltTournaments : public TournamentLevelScreens
{
protected:
    // A file with nothing but an unknown component stands in for each of these templates, so the
    // windows, the lesson and the flying coins can't be built from them. The list is handed up to
    // the first constructor, which writes the files before it makes the player.
    SpoiltTournaments()
        : TournamentLevelScreens({"TournamentsLevelQuitWindow", "ResumeWindow", "PendingResultsWindow",
                                  "TournamentLesson", "TournamentsRewardsPopup", "FlyingCoins",
                                  "TournamentPreviewWindow"})
    {
    }
};

TEST_F(SpoiltTournaments, LetThePlayerGoOnAndCollect)
{
    Enter("Rising Tide");
    player->Get<GenerateRowsModel>().MissedMatchesCountLeft.SetValue(0);
    // The pause is begun and not ended in this test. With the resume window spoilt nobody could
    // press Play on, so the ticker must not stay paused.
    player->Get<IAppLifeCycleNotifier>().ApplicationPauseStateChanged(true);
    player->Wait(0.5);
    EXPECT_FALSE(player->Get<PausableTimeTicker>().IsPaused());
    player->WaitForTurn();
    player->Get<ScoreModel>().Add(5'000'000);
    player->Get<LevelGameSettingsPopupController>().TryOpenWindow();
    player->Wait(0.7);
    // This press alone must lead to the lobby: with the quit window spoilt there is no Leave to
    // press after it.
    player->Press("Leave level");
    player->WaitForLobby();
    player->Wait(1);
    PressOnCard("Bubble Sprint", "Info");

    for (auto& tournament : player->Get<ITournamentsConfigurationService>().Configurations())
        if (tournament->Name == "Bubble Sprint")
            player->Get<LeaderboardPayloadGenerator>().Generate(5'000'000, Guid::Random(), *tournament, {});
    player->Press("Collect coins");
    clock.Pass(TimeSpan::FromSeconds(150));
    player->Press("Open chest");
    player->Wait(1);
    EXPECT_TRUE(player->Get<LeaderboardPayloadService>().LeaderboardPayloads().empty());
    // The visible counter is asked here, not the stored sum. It must have reached 1000 + 300 + 300
    // = 1600 without the coins' flight. player->errors isn't checked in this test, as the faults
    // are wanted.
    EXPECT_GE(player->Get<IUserModel>().UserCoinsVisible(), 1000 + 300 + 300) << "they count although they can't fly";
    player->Press(player->Get<LobbyScreensPresenter>().View()->Toggles().at(LobbyScreenIds::Room)->Object());
    player->Wait(1);
    EXPECT_EQ(player->Get<LobbyScreensPresenter>().CurrentIndex(), LobbyScreenIds::Room);
}

// ---- Tickets

TEST_F(TournamentsScreen, WhoHasEnoughTicketsIsToldOnce)
{
    player->WaitForTurn();
    player->Get<TournamentTicketsInventoryModel>().SetUserTickets(1);
    player->GoHome();
    player->Wait(1);
    int told = 0;
    // The address of told is the key of the subscription, and the variable itself counts the
    // calls. A second telling within the ten seconds below would make it 2.
    player->Get<TournamentsLobbyController>().TooltipShown.Add(&told, [&] { told++; });
    player->KeepPicture("ticket_for_first_try");
    player->Press("Close");
    player->Wait(1);
    player->Get<TournamentTicketsInventoryModel>().SetUserTickets(2);
    player->Wait(1);
    player->Press(player->Get<LobbyScreensPresenter>().View()->Toggles().at(LobbyScreenIds::Tournaments)->Object());
    player->Wait(10);
    EXPECT_EQ(told, 1) << "they went there at once";
    EXPECT_THAT(player->errors, IsEmpty());
}

TEST_F(TournamentsScreen, WhoWinsTicketsThereIsToldWhenTheyNextComeHome)
{
    GoThere();
    int told = 0;
    player->Get<TournamentsLobbyController>().TooltipShown.Add(&told, [&] { told++; });
    player->Get<TournamentTicketsInventoryModel>().SetUserTickets(2);
    player->Wait(10);
    EXPECT_EQ(told, 0) << "they look at the tournaments";
    player->BeginLevel(R"({"shotsCount": 9, "bubbles": "2,2,2", "goals": [{"LevelGoalType": "CleaAllBubbles"}]})");
    player->WaitForTurn();
    player->GoHome();
    player->Wait(1);
    // The lobby was left for a level in between, so the controller is fetched again and listened
    // to anew.
    player->Get<TournamentsLobbyController>().TooltipShown.Add(&told, [&] { told++; });
    player->Press("Close");
    player->Wait(10);
    EXPECT_EQ(told, 1);
    EXPECT_THAT(player->errors, IsEmpty());
}

TEST_F(TournamentsScreen, WhoWinsAtTheFirstTryGetsATicket)
{
    player->WaitForTurn();
    const std::string level = R"({"shotsCount": 9, "bubbles": "2,2,2", "IsRecolorEnabled": false,
        "goals": [{"LevelGoalType": "CleaAllBubbles"}], "buckets": [{"shotsCount": -1, "weights": [0, 0, 1]}]})";
    auto& tickets = player->Get<TournamentTicketsInventoryModel>();
    for (int tries : {0, 1})
    {
        player->BeginLevel(level);
        // Set once the level has begun: 0 makes this the first try, 1 a later one. Only the win
        // with 0 earns a ticket, so the count is 1 after the first round and still 1 after the
        // second.
        player->Get<LevelsModel>().SetLevelIterationsCount(tries);
        player->PlayUntilTheEnd([this] { player->Shoot({-3.5f, 6}); });
        EXPECT_EQ(tickets.UserTickets(), 1);
        player->Wait(1.5);
        player->KeepPicture(tries ? "ticket_missed" : "ticket_won");
        player->Press("Continue");
        player->Wait(0.4);
        player->KeepPicture("ticket_flies");
        player->WaitForLobby();
        player->Wait(1);
        // 1 - tries gives 1 in the first round and 0 in the second. A ticket that has been won
        // waits to be shown for as long as a window covers the lobby.
        EXPECT_EQ(tickets.TicketsReceivedFromLevelToIndicate(), 1 - tries) << "a window lies over the lobby";
        // The day's gift, the tasks and the next level.
        for (int seconds = 0; tickets.TicketsReceivedFromLevelToIndicate() > 0 && seconds < 20; seconds++)
        {
            // One window at most is closed per second until the ticket has been shown, for 20
            // rounds at the longest. In the second round no ticket is waiting and the loop isn't
            // entered.
            if (player->Sees("Close"))
                player->Press("Close");
            player->Wait(1);
        }
        player->KeepPicture(tries ? "ticket_none" : "ticket_drops");
        EXPECT_EQ(tickets.TicketsReceivedFromLevelToIndicate(), 0) << "they were shown";
    }
    EXPECT_THAT(player->errors, IsEmpty());
}
}
}
