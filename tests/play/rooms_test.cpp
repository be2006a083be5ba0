#include "lobby/screens/lobby_screens_presenter.h"
#include "rooms/areas/areas_controller.h"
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
    player.WaitForTurn();
    player.GoHome();
    player.KeepPicture("room_two_done");
    EXPECT_EQ(player.Get<RoomModel>().CompletedTasksCount(), 2);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}
}
}
