/*
 * Checks that the lobby leads on to the next level whatever happens in it: double taps, failing
 * handlers, broken templates, steps that never end. Its fixtures start a player in level 5 and go
 * home, and LobbyPull adds pulls and flicks of the finger between the screens. Animations go on
 * only while the player waits, so short waits such as 0.1 seconds catch them halfway and longer
 * ones let them finish. Some tests press buttons as a finger would, others raise Clicked directly
 * to reach the handlers at moments when a press might not get through.
 */
#include "economy/lives/refill_lives_window_presenter.h"
#include "economy/shop/payment_page/payment_page_window.h"
#include "engine/drawing/screen.h"
#include "engine/screens/ui_frame.h"
#include "engine/tasks/waits.h"
#include "foundation/loading/loading_controller.h"
#include "foundation/scenes/i_lobby_scene_loader.h"
#include "foundation/scenes/scene_loader.h"
#include "lobby/bottom_panel/lobby_bottom_panel_presenter.h"
#include "lobby/screens/lobby_screens_presenter.h"
#include "round/launch/level_launcher.h"
#include "round/win_streak/win_streak_status_panel.h"
#include "tests/play/player.h"
#include "ui/lobby/lobby_initialized_actions_queue.h"
#include "ui/presenter_waits.h"

#include <gmock/gmock.h>

#include <fstream>

namespace velmora
{
namespace
{
using Queue = LobbyInitializedActionsQueue;

// A task that is over at once, for queue steps that only note that they were run.
Task<> Done()
{
    co_return;
}

// Somebody who comes home from a level.
class Lobby : public testing::Test
{
protected:
    // The player below is built before this body runs. Their level, 5, is what the caption "LEVEL
    // 5" in the tests rests on.
    Lobby()
    {
        player.WaitForTurn();
        player.GoHome();
    }
    Player player{5};
};

TEST_F(Lobby, LeadsToTheNextLevel)
{
    player.KeepPicture("lobby");
    player.Press("LEVEL 5");
    player.Press("Play");
    // Short enough for the picture to show the lobby while it is being left.
    player.Wait(0.1);
    player.KeepPicture("lobby_left");
    player.WaitForTurn();
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(Lobby, PanelsThatAreCalledTwiceComeOnce)
{
    auto panel = player.Get<LobbyBottomPanelPresenter>().View();
    // The second call to appear comes 0.1 seconds after the first, while the panel is still on its
    // way, once slowly and once at once. Either way the panel must end up where its button can be
    // pressed.
    for (bool isSlow : {true, false})
    {
        Forget(panel->DisappearAsync(true));
        player.Wait(1);
        Forget(panel->AppearAsync(true));
        player.Wait(0.1);
        Forget(panel->AppearAsync(isSlow));
        player.Wait(1);
    }
    player.Press("LEVEL 5");
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(Lobby, LeadsToTheNextLevelWhoeverFailsOnTheWay)
{
    // Takes its argument as auto, so that the same handler fits both events.
    auto fail = [](auto&) { throw std::runtime_error("oops"); };
    player.Get<LobbyBottomPanelPresenter>().LaunchLevelClicked.Add(this, fail);
    player.Get<LevelIntroPresenter>().BeforeContinue.Add(this, fail);
    player.Press("LEVEL 5");
    player.Press("Play");
    player.WaitForTurn();
    // One error for each of the two handlers: both were called, both failures were reported, and
    // the level began all the same.
    EXPECT_THAT(player.errors, testing::ElementsAre(testing::HasSubstr("oops"), testing::HasSubstr("oops")));
}

TEST_F(Lobby, CanBeLeftWhileALevelIsBeingIntroduced)
{
    auto& button = player.Get<LobbyBottomPanelPresenter>().View()->LaunchLevelButton();
    // Clicks the level button just as the scene loader starts to work. Clicked is raised directly,
    // so nothing that lies over the button can keep the click away.
    player.Get<ISceneLoader>().Executing.Add(this, [&] { button.Clicked(); });
    Forget(player.Get<LevelLauncher>().LoadAsync(5));
    player.WaitForTurn();
    // The handler holds a reference to a local of this test, while the player belongs to the
    // fixture and outlives it.
    player.Get<ISceneLoader>().Executing.Remove(this);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(Lobby, IsPressedOnlyWhenThePopupBeforeItHasGone)
{
    player.OpenLevelPopup();
    player.Press("Close");
    player.Wait(0.1);
    auto& button = player.Get<LobbyBottomPanelPresenter>().View()->LaunchLevelButton().Object();
    // Press throws when the button can't be reached. A tenth of a second after "Close" the popup
    // still has to be in the way, and half a second later it must be gone.
    EXPECT_THROW(player.Press(button), std::runtime_error);
    player.Wait(0.5);
    player.Press(button);
}

TEST_F(Lobby, ATabWithoutAScreenSaysSoAndLeavesThePlayerWhereTheyAre)
{
    auto& screens = player.Get<LobbyScreensPresenter>();
    auto& tournaments = screens.View()->Toggles().at(LobbyScreenIds::Tournaments)->Object();
    for (int tap = 0; tap < 2; tap++)
    {
        // Taps the middle of the tab, turned from its own coordinates into those of the world.
        player.Tap(tournaments.ToWorld(tournaments.LocalRect().Center()));
        player.Wait(0.6);
        player.KeepPicture("lobby_locked_tab");
        EXPECT_EQ(screens.CurrentIndex(), LobbyScreenIds::Room);
        EXPECT_TRUE(screens.View()->Toggles().at(LobbyScreenIds::Room)->IsOn()) << "it keeps the light";
        EXPECT_TRUE(screens.View()->Tooltip().Content().IsActive()) << "each tap is answered";
        // The level is read from the content, so the test still holds when the tab is set to
        // unlock at another one.
        EXPECT_EQ(screens.View()->Tooltip().Message(),
                  fmt::format("Unlocks from level {}", LevelFrom("features", "Tournaments")));
        // Gives the tooltip time to go, so that the second tap has to bring it up again.
        player.Wait(3);
    }
}

TEST_F(Lobby, ItsCoinsCounterStandsByTheWindowThatNeedsIt)
{
    auto& counter = player.Get<UIFrame>().FindScreen("CoinsTopPanel")->Object();
    // The parent tells where the counter stands: here in its usual place, later above the windows.
    auto* home = counter.Parent();
    auto& lives = player.Get<RefillLivesWindowPresenter>();
    auto& shop = player.Get<PaymentPageWindowPresenter>();
    player.Get<ILivesModel>().SetUserLives(0);
    Forget(lives.TryInstantiateAndOpenWindowAsync());
    player.Wait(1);
    auto* aboveWindows = counter.Parent();
    EXPECT_NE(aboveWindows, home);
    // First the lives window stays open under the shop, so the counter must return to it when the
    // shop closes. Then the lives window closes while the shop is still open, and the counter must
    // stay at home. The order matters, as the second round needs the lives window that the first
    // one left open.
    for (bool staysForTheShop : {true, false})
    {
        Forget(shop.TryInstantiateAndOpenWindowAsync());
        player.Wait(1);
        EXPECT_EQ(counter.Parent(), home) << "the shop has one of its own";
        if (!staysForTheShop)
            lives.CloseWindow(true);
        shop.CloseWindow(true);
        player.Wait(1);
        EXPECT_EQ(counter.Parent(), staysForTheShop ? aboveWindows : home);
    }
}

// Somebody who pulls the lobby to its other screens.
class LobbyPull : public Lobby
{
protected:
    // Without lifting the finger.
    void Pull(Vec2 way, Vec2 start = {0, 2})
    {
        // Goes the way in ten even steps of 0.01 seconds each. A pull of -3 moves 0.3 to the left
        // per step and takes about a tenth of a second.
        player.PressAt(start);
        for (int step = 1; step <= 10; step++)
        {
            player.MoveTo(start + way * (static_cast<float>(step) / 10));
            player.Wait(0.01);
        }
    }
    void Flick(Vec2 way, Vec2 start = {0, 2})
    {
        // Lets go right after the last step, while the finger is still moving.
        Pull(way, start);
        player.Release();
    }
    // Reads 0 while the screen stands in its usual place, and less when it was pulled to the left.
    float PlaceOf(const char* id) { return player.Get<UIFrame>().FindScreen(id)->Object().Position().x; }
    // The base class is complete by now, so the player exists and has already gone home.
    LobbyScreensPresenter& screens = player.Get<LobbyScreensPresenter>();
};

TEST_F(LobbyPull, GoesFromScreenToScreenWithTheCounters)
{
    // They came out to stand above a window.
    player.Get<StarsTopPanelController>().ShowPanel(PanelPriority::High);
    player.Get<StarsTopPanelController>().ShowPanel(PanelPriority::None);
    // A pull of 0.8 is too short to change the screen, while the 3 further down is enough, even at
    // a slight slant.
    Flick({-0.8f, 0});
    player.Wait(0.7);
    EXPECT_EQ(screens.CurrentIndex(), LobbyScreenIds::Room); // changed their mind
    Flick({-3, 0.5f});
    player.Wait(0.7);
    player.KeepPicture("lobby_pulled");
    EXPECT_EQ(screens.CurrentIndex(), LobbyScreenIds::Areas);
    // The lit tab is told by its enlarged icon; the others keep a scale of 1.
    auto iconOf = [&](int index) { return screens.View()->Toggles().at(index)->Object().Find("Icon")->LocalScale().x; };
    EXPECT_GT(iconOf(LobbyScreenIds::Areas), 1) << "its tab is lit";
    EXPECT_FLOAT_EQ(iconOf(LobbyScreenIds::Room), 1);
    // These belong to the room and must leave with it, 10.8 to the left of where they usually
    // stand.
    for (auto* id : {"StarsTopPanel", "CoinsTopPanel", "LobbyBottomPanel"})
        EXPECT_NEAR(PlaceOf(id), -10.8f, 0.01f) << id;
    Flick({3, 0.5f});
    player.Wait(0.7);
    EXPECT_EQ(screens.CurrentIndex(), LobbyScreenIds::Room);
    Flick({3, 0.5f}); // to the tournaments, which aren't there yet
    player.Wait(0.7);
    EXPECT_EQ(screens.View()->Tooltip().Message(),
              fmt::format("Unlocks from level {}", LevelFrom("features", "Tournaments")));
    EXPECT_EQ(screens.CurrentIndex(), LobbyScreenIds::Room);
    EXPECT_NEAR(PlaceOf("StarsTopPanel"), 0, 0.01f);

    auto& play = player.Get<LobbyBottomPanelPresenter>().View()->LaunchLevelButton().Object();
    // Starts the pull on the level button itself. Were the release taken for a click, the popup
    // with "Play" would open. The ordinary press afterwards shows that the button still works.
    Flick({-1, 0}, play.ToWorld(play.LocalRect().Center()));
    player.Wait(0.7);
    EXPECT_FALSE(player.Sees("Play")) << "who pulls doesn't mean the button under the finger";
    player.Press("LEVEL 5");
    player.Wait(1);
    EXPECT_TRUE(player.Sees("Play"));
}

TEST_F(LobbyPull, TakesOverWhileTheScreenChanges)
{
    // Notes each change as it is announced, so that a screen announced twice shows up as a second
    // entry.
    std::vector<int> told;
    screens.ContainerChanged.Add(this, [&](int index) { told.push_back(index); });
    Flick({-3, 0});
    // The change is still under way after 0.1 seconds; elsewhere these tests give it 0.7.
    player.Wait(0.1);
    Flick({-3, 0}); // there is nothing further to the right
    player.Wait(0.7);
    EXPECT_EQ(screens.CurrentIndex(), LobbyScreenIds::Areas);
    EXPECT_THAT(told, testing::ElementsAre(LobbyScreenIds::Areas));

    Flick({3, 0});
    player.Wait(0.1);
    // A touch this short must not turn the player back: the way to the room goes on, and only one
    // more change is announced.
    Flick({-0.5f, 0}); // just touched
    player.Wait(0.7);
    EXPECT_EQ(screens.CurrentIndex(), LobbyScreenIds::Room);
    EXPECT_THAT(told, testing::ElementsAre(LobbyScreenIds::Areas, LobbyScreenIds::Room));
    EXPECT_NEAR(PlaceOf("StarsTopPanel"), 0, 0.01f);
}

TEST_F(LobbyPull, EndsWhenAWindowOpensOrTheRoomPlaysItsShow)
{
    Pull({-3, 0});
    // The finger is still down here. The lock alone has to end the pull and bring the screens back
    // to 0.
    player.Get<ILobbyInputLocker>().LockInput();
    player.Wait(0.5);
    EXPECT_NEAR(PlaceOf("StarsTopPanel"), 0, 0.01f);
    // What is left of the finger's movement belongs to a pull that has ended, so it must not move
    // anything.
    player.MoveTo({-5, 2});
    player.Release();
    player.Get<ILobbyInputLocker>().UnlockInput();

    Pull({-3, 0});
    // The same again, but now it is an opening window that has to end the pull.
    Forget(player.Get<ComingSoonTasksPopupPresenter>().TryInstantiateAndOpenWindowAsync());
    player.Wait(0.5);
    player.Release();
    player.Wait(0.7);
    EXPECT_EQ(screens.CurrentIndex(), LobbyScreenIds::Room);
    EXPECT_NEAR(PlaceOf("StarsTopPanel"), 0, 0.01f);
}

TEST_F(Lobby, ShowsOneScreenInAWindowOfAnyShape)
{
    Vec2 usual = std::exchange(Screen::Size, {1920, 1080});
    player.Wait(0.1);
    auto view = player.Get<LobbyScreensPresenter>().View();
    // The screens stand side by side, so the one to the right of the room shows how far apart they
    // are.
    float right = view->Container(LobbyScreenIds::Areas).Position().x;
    Screen::Size = usual;
    // One whole width of the view: at a height of 19.2 and a window of 1920 by 1080 that is about
    // 34.13. Any less, and the next screen would show at the edge.
    EXPECT_NEAR(right, 19.2f * 1920 / 1080, 0.01f);
    player.Wait(0.1);
    // Changes the screen directly, past the tab that would only show its tooltip.
    Forget(player.Get<LobbyScreensPresenter>().ChangeContainerAsync(LobbyScreenIds::Tournaments, 0));
    player.Wait(1);
    player.KeepPicture("lobby_tournaments");
}

TEST_F(Lobby, WhatFailsOrNeverEndsCostsTheOthersNothing)
{
    // A presenter for a window that has no template, so opening it fails with an error that names
    // it.
    class NoWindow : public BaseWindowPresenter<>
    {
    public:
        explicit NoWindow(UIFrame& frame)
            : BaseWindowPresenter(frame, "NoSuchWindow")
        {
        }
    };
    auto& queue = player.Get<Queue>();
    std::vector<std::string> shown;
    auto noWindow = Make<NoWindow>(player.Get<UIFrame>());
    // This first step adds five more while it runs, in another order than they should come in.
    // "last" is added first and "first" at the end, so the expected result can only come from the
    // places they are given.
    queue.Enqueue(
        [&](CancellationToken token)
        {
            // While this one waits, the others take their places.
            queue.Enqueue([&](CancellationToken) { return shown.push_back("last"), Done(); }, Queue::Tutorial);
            queue.Enqueue([&](CancellationToken) -> Task<> { throw std::runtime_error("oops"); }, Queue::DailyBonus);
            queue.Enqueue([&](CancellationToken) { return noWindow->InstantiateAndOpenWindowAsync(); },
                          Queue::RaceEventIntro);
            // Waits far longer than the test does, so the queue itself has to give up on this step
            // and go on to the tutorial after it.
            queue.Enqueue([&](CancellationToken stepToken) { return Delay(1e6, stepToken); }, Queue::RateUsPopup);
            queue.Enqueue([&](CancellationToken) { return shown.push_back("first"), Done(); }, Queue::AuthPopup);
            // Keeps this step open until the next frame, when all the others have long been added.
            return NextFrame(token);
        },
        Queue::None);
    // The 40 has to cover the time that the queue allows the endless step.
    player.WaitFor([&] { return queue.HasInitializeQueueExecuted(); }, 40);
    EXPECT_THAT(shown, testing::ElementsAre("first", "last"));
    EXPECT_THAT(player.errors, testing::ElementsAre(testing::HasSubstr("oops"), testing::HasSubstr("NoSuchWindow"),
                                                    testing::HasSubstr("never ended")));
    player.errors.clear();
    // Once the queue has run through, a new step is run within Enqueue itself: there is no wait
    // before the next check.
    queue.Enqueue([&](CancellationToken) { return shown.push_back("later"), Done(); }, Queue::DailyBonus);
    EXPECT_EQ(shown.back(), "later");
}

TEST(LobbyTaps, AreNoMistakeWhenTheyComeTwice)
{
    // Stands before the player, so that the win streak is on from the start of the game.
    PlayersHave streaks{{FeatureType::WinStreak}};
    Player player{12};
    player.WaitForTurn();
    player.GoHome();
    player.Wait(1);
    // The level popup may have opened by itself. It would be in the way of the buttons below.
    if (player.Sees("Play"))
        player.Press("Close"), player.Wait(1);
    auto tapTwice = [&](Button& button)
    {
        // Both clicks come without a frame between them, so the second arrives before anything
        // could have been drawn over the button.
        button.Clicked();
        button.Clicked();
        player.Wait(1);
    };
    auto foot = player.Get<LobbyBottomPanelPresenter>().View();
    // Two clicks are followed by a single "Close", so no more than one window may open for them.
    for (auto* button : {&foot->TasksButton(), &foot->SettingsButton()})
    {
        tapTwice(*button);
        player.Press("Close");
        player.Wait(1);
    }
    tapTwice(foot->LaunchLevelButton());
    // This button is in the level popup, so the double click before it must have left that popup
    // open and working.
    tapTwice(player.Get<WinStreakStatusPanelController>().View()->InfoButton());
    player.Press("Got it!");
    player.Press("Play");
    player.WaitForTurn();
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

// Something of the lobby that can't be shown costs only itself.
class SpoiltLobby : public testing::TestWithParam<const char*>
{
};

TEST_P(SpoiltLobby, StillLeadsToTheNextLevel)
{
    TemporaryFolder content;
    // The folder has to exist first, as opening a file for writing doesn't create it.
    std::filesystem::create_directories(content.Path() / "templates");
    // Replaces one template by one that names an unknown component. The stream is a temporary,
    // closed at the end of this statement, so the file is complete before the game starts.
    std::ofstream(content.Path() / "templates" / (std::string(GetParam()) + ".json")) << R"({"NoSuchComponent": {}})";
    Player player{5, 7, content.Path()};
    player.WaitForTurn();
    Forget(player.Get<ILobbySceneLoader>().LoadAsync());
    // Waits for the button and for the end of loading, as the button can be there while the
    // loading screen still is.
    player.WaitFor([&] { return player.Sees("LEVEL 5") && !player.Get<LoadingController>().IsLoading(); });
    player.Wait(1);
    // What comes up on the way depends on which template is spoilt, so these are pressed only if
    // they are there.
    for (auto* button : {"Box", "Collect"})
        if (player.Sees(button))
            player.Press(button), player.Wait(2);
    player.Press("LEVEL 5");
    player.Wait(1);
    // When the level popup itself is spoilt there may be no "Play" to press, and the level has to
    // begin without it.
    if (player.Sees("Play"))
        player.Press("Play");
    // Getting to a turn is the whole test. Errors aren't checked, since a spoilt template may well
    // be reported.
    player.WaitForTurn();
}

// Runs the test once for each template and puts its name at the end of the test's name, as in
// Without/SpoiltLobby.StillLeadsToTheNextLevel/AreaCard. GoogleTest takes only letters, digits and
// underscores there, so a template with other signs in its name would need another suffix.
INSTANTIATE_TEST_SUITE_P(Without, SpoiltLobby,
                         testing::Values("TopIconColumnLeft", "LobbyScreensView", "CoinsTopPanel", "DailyBonusPopup",
                                         "DailyBonusTutorialStep1", "RewardPlaceholder", "LevelIntroPopup",
                                         "ClearAllBubblesInfo", "AreaCard"),
                         [](auto& info) { return std::string(info.param); });
}
}
