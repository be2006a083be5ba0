#include "account/user_model.h"
#include "economy/pre_level_boosters/pre_level_boosters_inventory_model.h"
#include "engine/outside/files.h"
#include "lobby/bottom_panel/lobby_bottom_panel_presenter.h"
#include "lobby/tutorials/tutorials_manager.h"
#include "round/win_streak/win_streak_info_popup.h"
#include "round/win_streak/win_streak_status_panel.h"
#include "tests/play/player.h"
#include "tutorials/tutorial_view.h"

#include <gmock/gmock.h>

#include <optional>

namespace velmora
{
namespace
{
class LobbyTutorialsTest : public testing::Test
{
protected:
    LobbyTutorialsTest()
    {
        Player::Events = {FeatureType::Tutorials};
        player.emplace(1);
    }
    ~LobbyTutorialsTest() override
    {
        player.reset();
        Player::Events.clear();
    }
    // Somebody who comes into the lobby for the first time.
    void ComeHome(int level, int stars, double seconds = 1)
    {
        player->WaitForTurn();
        auto& preferences = player->Get<IPlayerPrefsRepository>();
        for (auto& name : FindSettings<LobbyTutorials>("lobby_tutorials")->Tutorials)
            preferences.SetInt("Tutorials." + name + ".Executed", name == "FirstTournament");
        player->Get<IUserModel>().SetUserLevel(level);
        player->Get<IUserModel>().SetUserStars(stars);
        player->GoHome();
        player->Wait(seconds);
    }
    static std::string Lesson()
    {
        for (auto* view : Scene::Newest().GetContainer()->Resolve<UIFrame>().Object().GetAllInChildren<TutorialView>())
            return view->Object().Name().substr(0, view->Object().Name().find('('));
        return "";
    }
    bool IsLearned(const std::string& tutorial)
    {
        return TutorialsStateStorage(player->Get<IPlayerPrefsRepository>()).IsExecuted(tutorial);
    }
    Button& StreakInfo() { return player->Get<WinStreakStatusPanelController>().View()->InfoButton(); }

    PlayersHave lessons{{FeatureType::WinStreak, FeatureType::PreLevelBoosters}};
    std::optional<Player> player;
};

TEST_F(LobbyTutorialsTest, LeadToTheFirstTask)
{
    ComeHome(3, 2);
    player->Wait(1);
    player->KeepPicture("lobby_welcome");
    EXPECT_EQ(Lesson(), "LobbyWelcome");
    player->TapWindow({3, 3});
    player->Wait(1);
    player->KeepPicture("lobby_tasks");
    EXPECT_EQ(Lesson(), "LobbyLesson");

    // Nothing is learned by a game that is ended now.
    EXPECT_FALSE(IsLearned("FirstStars"));
    auto& foot = *player->Get<LobbyBottomPanelPresenter>().View();
    EXPECT_THROW(player->Press(foot.LaunchLevelButton().Object()), std::runtime_error) << "it lies in the dark";
    player->Press(foot.TasksButton().Object());
    player->Wait(2);
    player->KeepPicture("lobby_first_task");
    EXPECT_TRUE(IsLearned("FirstStars"));
    EXPECT_EQ(Lesson(), "TutorialPointer");
    player->Press("1");
    player->Wait(1);
    EXPECT_EQ(Lesson(), "");
    EXPECT_TRUE(IsLearned("FirstTask"));
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

TEST_F(LobbyTutorialsTest, LeaveThoseAloneWhoAreQuicker)
{
    ComeHome(3, 2);
    player->Wait(1);
    player->TapWindow({3, 3});
    player->Wait(1);
    player->Press(player->Get<LobbyBottomPanelPresenter>().View()->TasksButton().Object());
    player->Press("1");
    player->Wait(2);
    EXPECT_EQ(Lesson(), "");
    EXPECT_TRUE(IsLearned("FirstTask"));
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

TEST_F(LobbyTutorialsTest, LetGoOfWhoFindsNoWayOut)
{
    ComeHome(3, 2);
    player->Wait(1);
    player->TapWindow({3, 3});
    player->Wait(1);
    for (int i = 0; i < 5; i++)
        player->TapWindow({3, 3});
    player->Wait(1);
    EXPECT_EQ(Lesson(), "");
    player->Press("LEVEL 3");
    EXPECT_FALSE(IsLearned("FirstStars")) << "it comes again";
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

// It was meant for what the lesson came over.
TEST_F(LobbyTutorialsTest, ArentOverWithTheSecondPressOfADoubleClick)
{
    for (auto [level, stars, lesson] : {std::tuple(3, 2, "LobbyWelcome"), {22, 0, "GiftLesson"}})
    {
        player.emplace(1);
        ComeHome(level, stars, 0);
        player->WaitFor([] { return !Lesson().empty(); });
        player->Wait(0.2);
        player->TapWindow({0, 8});
        player->Wait(1);
        EXPECT_EQ(Lesson(), lesson);
        player->TapWindow({0, 8});
        player->Wait(1);
        EXPECT_NE(Lesson(), lesson) << "who has seen it goes on";
    }
}

// They press what they came for while the dark is still coming.
TEST_F(LobbyTutorialsTest, GiveWayToWhatThePlayerHasOpened)
{
    ComeHome(3, 2);
    player->Wait(1);
    EXPECT_EQ(Lesson(), "LobbyWelcome");
    player->Get<LobbyBottomPanelPresenter>().View()->SettingsButton().Clicked();
    player->Wait(2);
    EXPECT_EQ(Lesson(), "");
    player->Press("Close");
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

// Who has closed the tasks window often is invited to the next level instead.
TEST_F(LobbyTutorialsTest, ComeBeforeTheNextLevel)
{
    player->WaitForTurn();
    player->Get<IUserModel>().SetConsequentiallyClosedTaskWindows(3);
    ComeHome(8, 1);
    player->Wait(1);
    EXPECT_EQ(Lesson(), "LobbyWelcome");
    EXPECT_FALSE(player->Sees("Play"));
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

TEST_F(LobbyTutorialsTest, WaitUntilTheLobbyIsSeen)
{
    ComeHome(7, 0);
    player->Get<IPlayerPrefsRepository>().SetInt("Tutorials.WinStreak.Executed", 1);
    player->GoHome();
    player->OpenLevelPopup();
    player->Get<IUserModel>().SetUserStars(1);
    player->Wait(1);
    EXPECT_EQ(Lesson(), "");
    player->Press("Close");
    player->Wait(1);
    EXPECT_EQ(Lesson(), "LobbyWelcome");
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

TEST_F(LobbyTutorialsTest, GoWithWhatTheyShow)
{
    ComeHome(3, 2);
    player->Wait(1);
    player->TapWindow({3, 3});
    player->Wait(1);
    auto& foot = *player->Get<LobbyBottomPanelPresenter>().View();
    foot.TaskButtonRoot().SetActive(false);
    player->Wait(1);
    EXPECT_EQ(Lesson(), "");
    foot.TaskButtonRoot().SetActive(true);
    player->Press("LEVEL 3");
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

// It opens by itself for who comes from a level. Two of them begin with it: one after the other.
TEST_F(LobbyTutorialsTest, ExplainTheWindowBeforeALevel)
{
    player->WaitForTurn();
    player->Get<WinStreakModel>().SetStreak(2);
    ComeHome(LevelFrom("pre_level_boosters", "ExtraSwap", "unlock_level"), 0);
    auto& boosters = player->Get<PreLevelBoostersInventoryModel>();
    player->Wait(0.5);
    player->KeepPicture("lobby_booster");
    EXPECT_EQ(boosters.GetBoosterCount(PreLevelBooster::ExtraSwap), 3);
    player->TapWindow({0, 8});
    player->Wait(1);
    player->KeepPicture("lobby_streak");
    EXPECT_EQ(Lesson(), "StreakLesson");
    EXPECT_EQ(player->Get<WinStreakModel>().Streak(), 2) << "they have left this lesson before, and won";
    EXPECT_TRUE(IsLearned("ExtraSwapBooster"));

    player->Press(StreakInfo().Object());
    player->Press("Got it!");
    player->Wait(1);
    EXPECT_TRUE(IsLearned("WinStreak"));
    player->Press("Close"); // it can be closed again
    player->Wait(1);
    EXPECT_FALSE(player->Sees("Play"));
    EXPECT_EQ(boosters.GetBoosterCount(PreLevelBooster::ExtraSwap), 3);
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

TEST_F(LobbyTutorialsTest, WaitForTheNextVisitOfWhoIsFasterThanThey)
{
    ComeHome(10, 0);
    player->Get<LevelIntroPresenter>().CloseWindow(true);
    player->Wait(12);
    EXPECT_FALSE(IsLearned("WinStreak"));
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

TEST_F(LobbyTutorialsTest, DontCoverWhatThePlayerHasOpenedBefore)
{
    ComeHome(10, 0);
    player->GoHome();
    player->Press("LEVEL 10");
    player->WaitFor([this] { return player->Get<LevelIntroPresenter>().IsWindowOpen(); });
    Forget(player->Get<WinStreakInfoPopupPresenter>().TryInstantiateAndOpenWindowAsync());
    player->Wait(2);
    EXPECT_EQ(Lesson(), "");
    player->Press("Got it!");
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

TEST_F(LobbyTutorialsTest, EndWithTheGame)
{
    ComeHome(3, 2);
    player->Wait(1);
    EXPECT_EQ(Lesson(), "LobbyWelcome");
    player->KillAndRestartGame();
    player->WaitForLobby();
    EXPECT_FALSE(IsLearned("FirstStars"));
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

TEST_F(LobbyTutorialsTest, ShowSeveralNewBoostersTogether)
{
    ComeHome(LevelFrom("pre_level_boosters", "SuperCharge", "unlock_level"), 0);
    player->Wait(0.5);
    player->KeepPicture("lobby_boosters");
    auto& boosters = player->Get<PreLevelBoostersInventoryModel>();
    EXPECT_EQ(boosters.GetBoosterCount(PreLevelBooster::ExtraSwap), 3);
    EXPECT_EQ(boosters.GetBoosterCount(PreLevelBooster::SuperCharge), 3);
    EXPECT_EQ(boosters.GetBoosterCount(PreLevelBooster::BagOfBlasts), 0) << "not yet unlocked";
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

// A file that nobody can read costs one tutorial.
TEST_F(LobbyTutorialsTest, OfWhichOneIsDamagedLeaveTheOthers)
{
    TemporaryFolder content;
    WriteFolder(content.Path() / "settings" / "tutorials",
                {{"FirstStars.json", R"({"steps": [{"PresentNothingTutorialStep": {}}]})"}});
    player.emplace(7, 7, content.Path());
    player->WaitForTurn();
    player->GoHome();
    player->Wait(1);
    EXPECT_THAT(player->errors,
                testing::ElementsAre(testing::HasSubstr("a tutorial knows no \"PresentNothingTutorialStep\"")));
    EXPECT_THAT(player->Get<TutorialsManager>().Tutorials(), testing::Not(testing::IsEmpty()));
    player.reset();
}

TEST_F(LobbyTutorialsTest, PointAtThePlayButtonWhenNothingHappens)
{
    ComeHome(7, 0);
    player->Get<IPlayerPrefsRepository>().SetInt("Tutorials.FirstStars.Executed", 1);
    player->GoHome();
    player->Wait(5);
    EXPECT_EQ(Lesson(), "");
    player->Wait(5);
    player->KeepPicture("lobby_play");
    EXPECT_EQ(Lesson(), "TutorialPointer");
    player->Press("LEVEL 7");
    player->Wait(1);
    EXPECT_TRUE(IsLearned("PlayOn"));
    EXPECT_THAT(player->errors, testing::IsEmpty());
}
}
}
