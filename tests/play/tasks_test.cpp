/*
 * Spends stars on the tasks of a room and checks that stars, completed tasks and the list stay in
 * step, also when the game is killed, left or tapped too early. A test comes home with a number of
 * stars, opens the list and taps an item. The star is gone at the tap, while the task is counted
 * as done a little later, so the tests check the first at once and wait for the second. The kills
 * and departures fall between those two moments and after them.
 */
#include "account/user_model.h"
#include "economy/inventory/user_inventory_model.h"
#include "engine/outside/files.h"
#include "engine/screens/ui_frame.h"
#include "foundation/scenes/i_lobby_scene_loader.h"
#include "lobby/bottom_panel/lobby_bottom_panel_presenter.h"
#include "rooms/gift/tasks_progression_checkpoint_reached_popup_presenter.h"
#include "rooms/tasks/i_tasks_window_controller.h"
#include "rooms/tasks/not_enough_stars_window_controller.h"
#include "rooms/tasks/tasks_window_presenter.h"
#include "rooms/view/room_presenter.h"
#include "tests/play/player.h"
#include "ui/loading/loading_view.h"

#include <gmock/gmock.h>

#include <fstream>

namespace velmora
{
namespace
{
// Somebody who has stars, and a room to spend them on.
class Tasks : public testing::Test
{
protected:
    // Asked for at each use and not kept, since the game can be started anew in the middle of a
    // test.
    IUserModel& User() { return player.Get<IUserModel>(); }
    RoomModel& Rooms() { return player.Get<RoomModel>(); }
    TasksWindowPresenter& Window() { return player.Get<TasksWindowPresenter>(); }

    // Needs a level that is running or about to, as it waits for the turn first. The stars are set
    // before the way home, so the lobby already opens with them.
    void ComeHomeWith(int stars)
    {
        player.WaitForTurn();
        User().SetUserStars(stars);
        player.GoHome();
    }
    void KillTheGameAndComeHome()
    {
        player.KillAndRestartGame();
        player.WaitForTurn();
        player.GoHome();
    }
    void OpenTasks()
    {
        auto& button = player.Get<LobbyBottomPanelPresenter>().View()->TasksButton().Object();
        player.Wait(0.5);
        player.Tap(button.ToWorld(button.LocalRect().Center()));
        WaitForWindow();
    }
    void WaitForWindow()
    {
        player.WaitFor([this] { return Window().IsWindowOpen(); });
        // An open window doesn't take a purchase at once, as the tests about early taps show, so
        // this waits until it surely does.
        player.Wait(1.2);
    }
    void Buy(int item)
    {
        // Taps a place and checks nothing, so it also serves where a tap should have no effect.
        // The window must be open and have that item.
        auto& button = Window().View()->Items().at(item)->DoItButton().Object();
        player.Tap(button.ToWorld(button.LocalRect().Center()));
    }

    Player player{1};
};

TEST_F(Tasks, TakeTheStarThatWasWonAndAreDone)
{
    player.PlayUntilTheEnd([this] { player.ShootWell(); });
    // Without the star nothing below could work, so the test stops here.
    ASSERT_EQ(User().UserStars(), 1);
    player.GoHome();
    player.Wait(1);
    player.KeepPicture("tasks_lobby");
    OpenTasks();
    player.KeepPicture("tasks_window");
    // Counted before the purchase, to compare with the list afterwards: of 3 tasks at least 2 have
    // to be left, and more if the done one opened others.
    auto listed = Rooms().ActiveTasks().size();
    Buy(0);
    EXPECT_EQ(User().UserStars(), 0);
    player.Wait(0.4);
    player.KeepPicture("tasks_star_flies");
    player.Wait(0.35);
    player.KeepPicture("tasks_star_hits");
    player.WaitFor([this] { return Rooms().CompletedTasksCount() == 1; });
    player.Wait(0.5);
    player.KeepPicture("tasks_room_changes");
    // The list comes back by itself, ticks the task off and has what it made possible.
    player.WaitFor([this] { return Window().IsWindowOpen(); });
    player.Wait(0.7);
    player.KeepPicture("tasks_ticked");
    player.Wait(2);
    player.KeepPicture("tasks_next");
    // Once the task is ticked off, nothing may be left waiting to be completed.
    EXPECT_EQ(Rooms().PendingCompletionTaskConfig(), nullptr);
    EXPECT_GE(Rooms().ActiveTasks().size(), listed - 1);
    player.Press("Close");
    player.WaitFor([this] { return !Window().IsWindowOpen(); });
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

// The list also comes by itself, over a room that somebody may be tapping.
TEST_F(Tasks, TakeNoStarFromWhoPressedSomethingElse)
{
    ComeHomeWith(1);
    player.Wait(1);
    // Opened from code, as when the list comes by itself, so no tap of the player's announces it.
    Forget(player.Get<ITasksWindowController>().OpenTasksWindowAsync({}));
    player.WaitFor([this] { return Window().IsWindowOpen(); });
    player.Wait(0.42); // it can just be pressed
    Buy(0);
    player.Wait(1);
    EXPECT_EQ(User().UserStars(), 1);
    // The same tap now works, which shows that the first was turned down and didn't just miss.
    Buy(0);
    EXPECT_EQ(User().UserStars(), 0);
}

// It comes while clouds still hide the town, and who has won a level may go on tapping.
TEST_F(Tasks, TakeNoStarBeforeTheyAreSeen)
{
    player.WaitForTurn();
    User().SetUserStars(1);
    Forget(player.Get<ILobbySceneLoader>().LoadAsync());
    // The lobby is loaded without waiting for its end, so the controller can only be asked for
    // once the newest scene has it.
    player.WaitFor(
        []
        {
            auto* container = Scene::Newest().GetContainer();
            return container && container->TryResolve<ITasksWindowController>();
        });
    Forget(player.Get<ITasksWindowController>().OpenTasksWindowAsync({}));
    player.WaitFor([this] { return Window().IsWindowOpen(); });
    // The list was already open behind the loading view. The time counts from when that is gone,
    // so a tap 0.2 seconds later is still too early.
    player.WaitFor([this] { return !player.Get<UIFrame>().Object().GetInChildren<BaseLoadingView>(); });
    player.Wait(0.2);
    Buy(0);
    player.Wait(1);
    EXPECT_EQ(User().UserStars(), 1);
    Buy(0);
    EXPECT_EQ(User().UserStars(), 0);
}

// Whenever the game is killed after the click, the task is done and was paid once.
TEST_F(Tasks, ThatArePaidAreDoneAlsoWhenTheGameIsKilled)
{
    ComeHomeWith(10);
    int done = 0, stars = 10;
    // From right after the tap to two seconds later, so the kill falls into different stages of
    // the purchase.
    for (double moment : {0.0, 0.5, 1.2, 2.0})
    {
        SCOPED_TRACE(moment);
        OpenTasks();
        // The price is read before the tap, as the list changes afterwards.
        stars -= Window().View()->Items().front()->Task()->StarPrice;
        Buy(0);
        player.Wait(moment);
        KillTheGameAndComeHome();
        EXPECT_EQ(Rooms().CompletedTasksCount(), ++done);
        EXPECT_EQ(User().UserStars(), stars);
        // It is ticked off once more, for those who didn't see it.
        OpenTasks();
        player.Wait(2);
        // The done task is shown beside the active ones: with 2 active there are 3 items.
        EXPECT_EQ(Window().View()->Items().size(), Rooms().ActiveTasks().size() + 1);
        player.Press("Close");
        player.Wait(1);
        // The file keeps growing over the restarts and is counted from its start, so a task
        // reported twice would show in any later round too.
        std::ifstream reports(DataFolder() / "reports.jsonl");
        int told = 0;
        for (std::string line; std::getline(reports, line);)
            told += line.contains(R"("to":"logs")") && line.contains("task_complete");
        EXPECT_EQ(told, done);
    }
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(Tasks, ThatArePaidAreDoneAlsoByWhoLeavesAtOnce)
{
    ComeHomeWith(10);
    int done = 0;
    for (double moment : {0.6, 0.8, 1.0})
    {
        OpenTasks();
        Buy(0);
        // The second tap must neither pay nor complete another task: the count below rises by just
        // one.
        Buy(0); // they are impatient
        player.Wait(moment);
        player.GoHome(); // which isn't the same home
        player.Wait(2);
        EXPECT_EQ(Rooms().CompletedTasksCount(), ++done);
        OpenTasks(); // it is ticked off
        player.Wait(2);
        player.Press("Close");
        player.Wait(1);
    }
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(Tasks, ThatAreTooDearLeadToTheNextLevel)
{
    ComeHomeWith(0);
    OpenTasks();
    Buy(0);
    player.WaitFor([this] { return player.Get<NotEnoughStarsWindowController>().IsWindowOpen(); });
    player.Wait(1);
    player.KeepPicture("tasks_not_enough_stars");
    // One window takes the place of the other, and the tap leaves no task waiting.
    EXPECT_FALSE(Window().IsWindowOpen());
    EXPECT_EQ(Rooms().PendingCompletionTaskConfig(), nullptr);
    EXPECT_EQ(Rooms().CompletedTasksCount(), 0);
    // Leads from the missing stars to the next level's window, where the second "Play" starts it.
    player.Press("Play");
    player.Wait(1);
    player.Press("Play");
    player.WaitForTurn();
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(Tasks, ThatSomebodyVetoesCostNothing)
{
    ComeHomeWith(5);
    // Cancelled while the purchase is still being asked about, before any star is taken.
    Window().TaskActivating.Add(this, [](auto&, IDeferredInvocation& activation, auto&&...) { activation.Cancel(); });
    OpenTasks();
    Buy(0);
    player.Wait(3);
    EXPECT_EQ(User().UserStars(), 5);
    EXPECT_EQ(Rooms().PendingCompletionTaskConfig(), nullptr);
    EXPECT_EQ(Rooms().CompletedTasksCount(), 0);
    // Also waits for the window, so it fails if the veto has left the list stuck.
    OpenTasks();
}

// From level 7 on. Who can do something sees the tasks, others the next level.
TEST_F(Tasks, AreShownToWhoComesHomeWithStars)
{
    player.WaitForTurn();
    User().SetUserLevel(8);
    ComeHomeWith(3);
    // Nothing was tapped: the list has to come by itself.
    WaitForWindow();
    player.Press("Close");
    EXPECT_EQ(User().ConsequentiallyClosedTaskWindows(), 1);
    player.Press("LEVEL 8");
    player.Press("Play");
    // Without stars the level's window comes instead, so "Play" is there at once.
    ComeHomeWith(0);
    player.Press("Play");
    player.WaitForTurn();
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(Tasks, BringAGiftAtTheEndWhichIsTheirsOnce)
{
    ComeHomeWith(100);
    // Done straight in the model, without stars or windows, until one is left: with 10 tasks it
    // stops at 9. The last is bought through the list, since that is what brings the gift.
    while (Rooms().CompletedTasksCount() < Rooms().RoomTasksCount() - 1)
        Rooms().SetTaskCompleted(Rooms().ActiveTasks().front());
    OpenTasks();
    Buy(0);
    player.WaitFor([this] { return player.Sees("Box"); });
    player.Wait(1);
    player.KeepPicture("tasks_gift");
    // It waits for them.
    KillTheGameAndComeHome();
    // Counted after the restart and before the box is opened, so the difference is the gift alone.
    int coins = User().UserCoins();
    player.Press("Box");
    player.Wait(1.5);
    player.KeepPicture("tasks_gift_open");
    player.Press("Collect");
    EXPECT_EQ(User().UserCoins(), coins + 500);
    player.Wait(3);
    player.KeepPicture("tasks_gift_taken");
    EXPECT_THAT(player.errors, testing::IsEmpty());
    // Killed once more after collecting: the gift must not come back, nor the coins be lost or
    // paid again.
    KillTheGameAndComeHome();
    player.Wait(3);
    EXPECT_FALSE(player.Sees("Box"));
    EXPECT_EQ(User().UserCoins(), coins + 500);
}
}
}
