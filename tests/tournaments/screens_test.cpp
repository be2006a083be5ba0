#include "account/user_model.h"
#include "tests/play/player.h"
#include "tournaments/leaderboard/leaderboard_window_presenter.h"
#include "tournaments/played/tournaments_history_timer.h"
#include "tournaments/screen/tournaments_lobby_controller.h"
#include "tournaments/screen/tournaments_panel_presenter.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
using testing::IsEmpty;

// Somebody at the tournaments.
class TournamentsScreen : public testing::Test
{
protected:
    void GoThere()
    {
        player.WaitForTurn();
        player.GoHome();
        player.Wait(1);
        if (player.Sees("Close"))
            player.Press("Close");
        player.Wait(1);
        auto& tab = player.Get<LobbyScreensPresenter>().View()->Toggles().at(LobbyScreenIds::Tournaments)->Object();
        player.Press(tab);
        player.Wait(1);
    }
    Player player{12};
};

TEST_F(TournamentsScreen, Look)
{
    GoThere();
    player.KeepPicture("tournaments");
    EXPECT_THAT(player.errors, IsEmpty());
}
}
}
