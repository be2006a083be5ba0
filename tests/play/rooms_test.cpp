/*
 * Plays through the decorating of rooms in the lobby: doing tasks, celebrating a finished room,
 * unlocking the next one and watching shows again, also with failing listeners and spoilt
 * templates. The tests drive a RoomsTester, which starts in a level, goes home and then either
 * changes RoomModel directly or presses what is on screen. Shows take time, so steps are separated
 * by waits for a button, a finished task or a number of seconds. Every test ends by looking at
 * player.errors, which must be empty unless something was broken on purpose.
 */
#include "account/user_model.h"
#include "engine/scene/scene_manager.h"
#include "engine/widgets/toggle.h"
#include "level/records/levels_model.h"
#include "lobby/screens/lobby_screens_presenter.h"
#include "rooms/completion/room_completer.h"
#include "rooms/lobby/lobby_ui_visibility_controller.h"
#include "rooms/navigation/rooms_navigation_window.h"
#include "rooms/tasks/tasks_window_presenter.h"
#include "rooms/unlock/room_unlocker.h"
#include "rooms/view/room_presenter.h"
#include "round/level_intro/level_intro_presenter.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

#include <fstream>

namespace velmora
{
namespace
{
// A base class of its own, because bases are constructed in order: the folder has to be filled
// before Player gets its path. It is also destroyed after Player, so the folder outlasts the game
// that reads from it.
struct SpoiltContent
{
    // For "PayingStar" this writes templates/PayingStar.json with nothing but an unknown component
    // in it. Without names the templates folder is made all the same and stays empty.
    explicit SpoiltContent(const std::vector<std::string>& templates)
    {
        std::filesystem::create_directories(folder.Path() / "templates");
        for (auto& name : templates)
            std::ofstream(folder.Path() / "templates" / (name + ".json")) << R"({"NoSuchComponent": {}})";
    }
    TemporaryFolder folder;
};

// Somebody in the lobby who decorates. Some templates may be spoilt.
class RoomsTester : SpoiltContent, public Player
{
public:
    // The game begins in level 5, which is why later tests press "LEVEL 5" in the lobby. The first
    // turn is awaited before the level is left.
    explicit RoomsTester(const std::vector<std::string>& spoiltTemplates = {})
        : SpoiltContent(spoiltTemplates)
        , Player(5, 7, folder.Path())
    {
        WaitForTurn();
        GoHome();
    }

    RoomModel& Model() { return Get<RoomModel>(); }
    // As the tasks window does when the task was paid.
    void Do(const TaskConfigPtr& task)
    {
        // The model counts the task before its show begins. The wait for the end of the show lets
        // callers go on with the room at rest.
        Model().SetTaskCompleted(task);
        auto show = Get<RoomPresenter>().ActivateAsync(task, {});
        WaitFor([&] { return show.IsDone(); });
    }
    void FinishRoom()
    {
        // All tasks but the last are set in the model alone, without shows, so one show is enough
        // to finish the room. With five tasks the loop stops at four, wherever it began. At least
        // one task must still be open, since front() needs an element.
        while (Model().CompletedTasksCount() < Model().RoomTasksCount() - 1)
            Model().SetTaskCompleted(Model().ActiveTasks().front());
        Do(Model().ActiveTasks().front());
        WaitFor([this] { return Sees("Box"); });
        Wait(1);
        Press("Box");
        Wait(1.5);
        Press("Collect");
    }
    // At what the room was and what it is now, step by step.
    void LookBack()
    {
        // The wait for the first button is part of this method, so it can follow directly on
        // FinishRoom or on a collected gift.
        WaitFor([this] { return Sees("And now?"); });
        Wait(1);
        KeepPicture("room_before");
        Press("And now?");
        Wait(1.3);
        KeepPicture("room_after");
        Press("Hooray!");
    }
    void GoToScreen(int index)
    {
        // The tab is found by its place among the toggles, so the LobbyScreenIds passed in have to
        // match their order. The centre is converted from the tab's own space to the world, where
        // Tap expects it.
        auto& tab = Get<LobbyScreensPresenter>().View()->Toggles().at(index)->Object();
        Tap(tab.ToWorld(tab.LocalRect().Center()));
        Wait(0.8);
    }
};

// The count of 1 after the restart can only come from what was stored, as nothing is completed
// afterwards.
TEST(Rooms, WhatIsDoneStaysDone)
{
    RoomsTester player;
    player.KeepPicture("room_new");
    player.Do(player.Model().ActiveTasks().front());
    player.RestartGame();
    player.WaitForLobby();
    player.KeepPicture("room_task_done");
    EXPECT_EQ(player.Model().CompletedTasksCount(), 1);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST(Rooms, AFinishedOneIsCelebratedAndLeadsToTheNext)
{
    RoomsTester player;
    player.FinishRoom();
    auto& lobby = player.Get<LobbyUIVisibilityController>();
    // The lobby's own UI has to be held back while the celebration runs. The check near the end,
    // that it may show again, is the other half of this.
    player.WaitFor([&] { return !lobby.CanShow(); });
    player.Wait(2);
    player.KeepPicture("room_show");
    player.LookBack();
    player.WaitFor([&] { return player.Sees("Unlock"); });
    player.Wait(0.6);
    player.KeepPicture("room_new_area");
    player.Press("Unlock");
    player.Wait(0.8);
    player.KeepPicture("room_clouds");
    player.Wait(2);
    player.KeepPicture("room_next");
    // Rooms are counted from 0, so 1 is the second. Its tasks are counted afresh, which is why the
    // finished ones of the first room no longer show.
    EXPECT_EQ(player.Model().ActiveRoomIndex(), 1);
    EXPECT_EQ(player.Model().CompletedTasksCount(), 0);
    EXPECT_TRUE(lobby.CanShow());
    player.Press("LEVEL 5");
    player.Press("Play");
    player.WaitForTurn();
    // A level started after the unlocking has to be played for the new room, not for the one that
    // was finished.
    EXPECT_EQ(player.Get<LevelsModel>().RoomIndex, 1);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST(Rooms, GoOnAlsoWhenSomebodyFailsAtEveryMoment)
{
    RoomsTester player;
    // Takes any arguments, so the same lambda fits events of different signatures.
    auto fail = [](auto&&...) { throw std::runtime_error("on purpose"); };
    auto& room = player.Get<RoomPresenter>();
    auto& completer = player.Get<RoomCompleter>();
    auto& unlocker = player.Get<RoomUnlocker>();
    // A list to loop over holds pointers of one type, so events of another type need a list of
    // their own. The player's address serves as the listener's key.
    for (auto* event :
         {&room.ActivationEffectStarting, &completer.BeforeCompleting, &completer.Completing, &unlocker.Unlocking})
        event->Add(&player, fail);
    for (auto* event : {&room.Showed, &room.TaskActivationEffectCompleted, &room.RoomActivationEffectCompleted,
                        &completer.Completed, &unlocker.Unlocked})
        event->Add(&player, fail);
    player.FinishRoom();
    player.LookBack();
    player.Press("Unlock");
    player.Wait(3);
    EXPECT_EQ(player.Model().ActiveRoomIndex(), 1);
    player.Press("LEVEL 5");
    // Four events in the first loop and five in the second got a failing listener, which makes
    // nine. Fewer errors would mean that a failure was lost or that an event was never raised.
    EXPECT_THAT(player.errors, testing::SizeIs(testing::Ge(9)));
}

// The gift was left lying, and other things wait for who comes home.
TEST(Rooms, AreCelebratedBeforeAnythingElseIsShown)
{
    RoomsTester player;
    player.Get<IUserModel>().SetUserLevel(12);
    // Done in the model without a show, so the room is complete but its gift hasn't been taken.
    // The loop goes over Tasks() and not ActiveTasks(), which changes as tasks are completed.
    for (auto& task : player.Model().Tasks())
        player.Model().SetTaskCompleted(task);
    player.Press("LEVEL 12");
    player.Press("Play");
    player.WaitForTurn();
    player.GoHome();
    player.Press("Box");
    player.Wait(1.5);
    player.Press("Collect");
    player.LookBack();
    auto& levelPopup = player.Get<LevelIntroPresenter>();
    // The next level's popup is one of the things that wait. It must stay closed until "Unlock" is
    // pressed and then open by itself.
    EXPECT_FALSE(levelPopup.IsWindowOpen());
    player.Press("Unlock");
    player.WaitFor([&] { return levelPopup.IsWindowOpen(); });
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST(Rooms, TheirShowsAreSeenAgainFromTheAreas)
{
    RoomsTester player;
    auto& navigation = player.Get<RoomsNavigationWindowPresenter>();
    Forget(navigation.InstantiateAndOpenWindowAsync());
    player.Wait(1);
    // Picks the second room in the list, and "Go" makes it the active one without its predecessor
    // being finished task by task.
    navigation.View()->Rooms().SetValue(1);
    player.Wait(0.2);
    player.KeepPicture("room_navigation");
    player.Press("Go");
    player.Wait(1);
    EXPECT_EQ(player.Model().ActiveRoomIndex(), 1);
    player.GoToScreen(LobbyScreenIds::Areas);
    player.KeepPicture("room_areas");
    player.Press("Watch");
    player.Wait(3);
    player.KeepPicture("room_replay");
    player.Press("Back");
    player.Wait(1);
    EXPECT_TRUE(player.Get<LobbyUIVisibilityController>().CanShow());
    EXPECT_EQ(player.Get<LobbyScreensPresenter>().CurrentIndex(), LobbyScreenIds::Areas);

    // What is new comes first: the player is taken from the replay to the room.
    player.Press("Watch");
    player.Wait(1.5);
    auto task = player.Model().ActiveTasks().front();
    // Begins a task's show 1.5 seconds into the replay. The model isn't told, so this is about the
    // show alone: the replay's "Back" has to vanish and the room's screen has to be the current
    // one.
    auto show = player.Get<RoomPresenter>().ActivateAsync(task, {});
    player.Wait(1.5);
    player.KeepPicture("room_show_after_replay");
    EXPECT_FALSE(player.Sees("Back"));
    EXPECT_EQ(player.Get<LobbyScreensPresenter>().CurrentIndex(), LobbyScreenIds::Room);
    player.WaitFor([&] { return show.IsDone(); });
    player.Wait(1);
    EXPECT_TRUE(player.Get<LobbyUIVisibilityController>().CanShow());
    player.Press("Close"); // the next tasks
    player.Wait(0.5);
    player.GoToScreen(LobbyScreenIds::Areas);
    player.Press("Decorate");
    player.Wait(2);
    player.KeepPicture("room_decorate");
    EXPECT_EQ(player.Get<LobbyScreensPresenter>().CurrentIndex(), LobbyScreenIds::Room);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

// With the star and the gift's popup spoilt, the stars must still be paid and the coins still
// arrive. That is why LookBack follows at once, without "Box" and "Collect".
TEST(Rooms, AreFinishedAlsoWhenNeitherStarsNorGiftCanBeShown)
{
    RoomsTester player({"PayingStar", "TasksProgressionCheckpointReachedPopup"});
    auto& user = player.Get<IUserModel>();
    // Exactly what the last task costs: the check for 0 stars afterwards fails if it is paid twice
    // or not at all.
    user.SetUserStars(3);
    int coins = user.UserCoins();
    while (player.Model().CompletedTasksCount() < player.Model().RoomTasksCount() - 1)
        player.Model().SetTaskCompleted(player.Model().ActiveTasks().front());
    Forget(player.Get<ITasksWindowController>().OpenTasksWindowAsync({}));
    player.Wait(1);
    player.Press(player.Get<TasksWindowPresenter>().View()->Items().front()->DoItButton().Object());
    player.LookBack();
    EXPECT_EQ(user.UserStars(), 0);
    EXPECT_EQ(user.UserCoins(), coins + 500);
    player.Press("Unlock");
    EXPECT_THAT(player.errors, testing::Not(testing::IsEmpty()));
}

// As developers see them, without the lobby.
TEST(Rooms, CanBeTriedAlone)
{
    RoomsTester player;
    // Loads the scene directly in place of the lobby. It counts as ready when the loading is done
    // and its "Tasks" button can be seen.
    auto scene = SceneManager::LoadScene("Rooms").Done();
    player.WaitFor([&] { return scene.IsDone() && player.Sees("Tasks"); });
    player.Wait(0.5);
    player.Press("Tasks");
    player.Wait(1);
    player.Press(player.Get<TasksWindowPresenter>().View()->Items().front()->DoItButton().Object());
    player.WaitFor([&] { return player.Model().CompletedTasksCount() == 1; });
    player.Wait(2.5);
    // One task was already done through the window, so FinishRoom starts its count from there.
    player.FinishRoom();
    player.KeepPicture("room_alone_gift");
    player.LookBack();
    player.Press("Unlock");
    player.Wait(3);
    player.Press("Areas");
    player.Wait(0.5);
    player.KeepPicture("room_alone_areas");
    player.Press("Watch");
    player.Wait(2);
    player.KeepPicture("room_alone_replay");
    // The first "Back" leaves the replay, the second leaves the areas. Then "Tasks" can be pressed
    // again.
    player.Press("Back");
    player.Wait(0.5);
    player.Press("Back");
    player.Wait(0.5);
    player.KeepPicture("room_alone");
    player.Press("Tasks");
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST(Rooms, ThatCantBeShownKeepNobodyOut)
{
    RoomsTester player({"TerraceRoom", "AreaCompletePopup_SunnyTerrace", "AnimationSkipButtonPanel", "RoomClouds"});
    player.FinishRoom();
    // LookBack isn't used here: with these templates spoilt, the way leads from the gift straight
    // to "Unlock".
    player.WaitFor([&] { return player.Sees("Unlock"); });
    EXPECT_TRUE(player.Get<LobbyUIVisibilityController>().CanShow());
    player.Press("Unlock");
    player.Wait(1);
    EXPECT_TRUE(player.Get<RoomPresenter>().View());
    player.GoToScreen(LobbyScreenIds::Areas);
    player.Press("Watch");
    // The replay is given a second and then left by its tab, not by "Back". Changing screens and
    // starting a level have to work whatever became of it.
    player.Wait(1);
    player.GoToScreen(LobbyScreenIds::Room);
    player.Press("LEVEL 5");
    EXPECT_THAT(player.errors, testing::Not(testing::IsEmpty()));
}
}
}
