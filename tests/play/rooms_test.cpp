#include "lobby/screens/lobby_screens_presenter.h"
#include "rooms/areas/areas_controller.h"
#include "rooms/navigation/rooms_navigation_window.h"
#include "rooms/unlock/room_unlocker.h"
#include "rooms/view/room_presenter.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
// Somebody in the lobby who decorates.
class Rooms : public testing::Test
{
protected:
    Rooms()
    {
        player.WaitForTurn();
        player.GoHome();
    }

    // As the tasks window does when a task was paid.
    void Do(const TaskConfigPtr& task)
    {
        player.Get<RoomModel>().SetTaskCompleted(task);
        auto show = player.Get<RoomPresenter>().ActivateAsync(task, {});
        player.WaitFor([&] { return show.IsDone(); });
    }

    Player player{5};
};

TEST_F(Rooms, WhatIsDoneStaysDone)
{
    player.KeepPicture("room_new");
    auto& model = player.Get<RoomModel>();
    auto show = model.ActiveTasks().front();
    model.SetTaskCompleted(show);
    Forget(player.Get<RoomPresenter>().ActivateAsync(show, {}));
    player.Wait(0.9);
    player.KeepPicture("room_task");
    player.Wait(2.5);
    Do(player.Get<RoomModel>().ActiveTasks().front());
    player.RestartGame();
    player.WaitForLobby();
    player.KeepPicture("room_two_done");
    EXPECT_EQ(player.Get<RoomModel>().CompletedTasksCount(), 2);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(Rooms, Look)
{
    auto& model = player.Get<RoomModel>();
    for (auto& task : model.Tasks())
        model.SetTaskCompleted(task);
    model.SetRoomRewardsCollected(true);
    Forget(player.Get<RoomPresenter>().ActivateRoomAsync({}));
    player.Wait(2.2);
    player.KeepPicture("room_show");
    player.Wait(5.3);
    player.KeepPicture("room_finished");
    player.Wait(3);
    Forget(player.Get<AreaCompletePopupPresenter>().OpenAsync({}));
    player.Wait(2);
    player.KeepPicture("room_popup1");
    for (int i = 0; i < 3; i++)
    {
        player.Press("Hooray!");
        player.Wait(1);
    }
    player.KeepPicture("room_popup2");
    Forget(player.Get<NewAreaPopupPresenter>().OpenAsync({}));
    player.Wait(1);
    player.KeepPicture("room_new_area");
    player.Press("Unlock");
    player.Wait(0.75);
    player.KeepPicture("room_clouds");
    player.Wait(3);
    player.KeepPicture("room_cabin");
    auto& areas = player.Get<LobbyScreensPresenter>().View()->Toggles().at(LobbyScreenIds::Areas)->Object();
    player.Tap(areas.ToWorld(areas.LocalRect().Center()));
    player.Wait(1);
    player.KeepPicture("room_areas");
    player.Press("Watch");
    player.Wait(3);
    player.KeepPicture("room_replay");
    player.Press("Back");
    player.Wait(1);
    player.KeepPicture("room_areas2");
    for (auto& task : model.Tasks())
        model.SetTaskCompleted(task);
    Forget(player.Get<RoomPresenter>().ActivateRoomAsync({}));
    auto& room = player.Get<LobbyScreensPresenter>().View()->Toggles().at(LobbyScreenIds::Room)->Object();
    player.Tap(room.ToWorld(room.LocalRect().Center()));
    player.Wait(10);
    player.KeepPicture("room_cabin_done");
    Forget(player.Get<RoomsNavigationWindowPresenter>().InstantiateAndOpenWindowAsync());
    player.Wait(1);
    player.KeepPicture("room_navigation");
    EXPECT_THAT(player.errors, testing::IsEmpty());
}
}
}
