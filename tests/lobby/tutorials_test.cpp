#include "account/user_model.h"
#include "lobby/bottom_panel/lobby_bottom_panel_presenter.h"
#include "lobby/tutorials/tutorials_manager.h"
#include "round/win_streak/win_streak_status_panel.h"
#include "tests/play/player.h"
#include "tutorials/tutorial_view.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
class LobbyTutorialsTest : public testing::Test
{
protected:
    // Somebody who comes into the lobby for the first time.
    void ComeHome(int level, int stars)
    {
        auto& preferences = player.Get<IPlayerPrefsRepository>();
        for (auto& name : FindSettings<LobbyTutorials>("lobby_tutorials")->Tutorials)
            preferences.SetInt("Tutorials." + name + ".Executed", 0);
        player.Get<IUserModel>().SetUserLevel(level);
        player.Get<IUserModel>().SetUserStars(stars);
        player.GoHome();
        // The lobby may have a window of its own for who comes from a level.
        player.Wait(1);
        if (player.Sees("Close"))
            player.Press("Close"), player.Wait(1);
    }
    void Keep(int count, const char* name)
    {
        for (int i = 0; i < count; i++)
        {
            player.Wait(0.7);
            player.KeepPicture(fmt::format("{}_{}", name, i));
        }
    }

    Player player{1};
};

TEST_F(LobbyTutorialsTest, First)
{
    player.WaitForTurn();
    ComeHome(7, 6);
    Keep(2, "lobby_first");
    player.Tap({3, 3});
    Keep(2, "lobby_tasks");
    player.Press(player.Get<LobbyBottomPanelPresenter>().View()->TasksButton().Object());
    Keep(2, "lobby_task");
    player.Press("1");
    Keep(1, "lobby_done");
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(LobbyTutorialsTest, Streak)
{
    player.WaitForTurn();
    ComeHome(7, 0);
    player.OpenLevelPopup();
    Keep(3, "lobby_streak");
    player.Press(player.Get<WinStreakStatusPanelController>().View()->InfoButton().Object());
    Keep(2, "lobby_streakinfo");
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(LobbyTutorialsTest, Booster)
{
    player.WaitForTurn();
    ComeHome(10, 0);
    player.OpenLevelPopup();
    Keep(1, "lobby_booster0");
    player.TapWindow({0, 8});
    Keep(1, "lobby_booster1");
    player.Press(player.Get<WinStreakStatusPanelController>().View()->InfoButton().Object());
    player.Wait(1);
    player.Press("Close");
    Keep(1, "lobby_booster2");
    EXPECT_THAT(player.errors, testing::IsEmpty());
}
}
}
