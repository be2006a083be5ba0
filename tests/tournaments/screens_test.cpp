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

TEST_F(TournamentsScreen, TheFirstTournamentFromItsCardToItsPrize)
{
    GoThere();
    player.KeepPicture("tournaments");
    player.Press("Free");
    player.WaitFor([this] { return player.IsInLevel(); });
    player.Wait(2.5);
    player.KeepPicture("tournament_lesson");
    player.Tap({0, 0});
    player.WaitForTurn();
    player.KeepPicture("tournament_begins");
    int shot = 0;
    player.PlayUntilTheEnd(
        [&]
        {
            player.ShootWell();
            player.KeepPicture(fmt::format("tournament_shot_{}", shot++));
        });
    player.Wait(2);
    player.KeepPicture("tournament_score");
    player.Press("Continue");
    player.WaitFor([this] { return !player.IsInLevel(); });
    player.Wait(3);
    player.KeepPicture("tournament_name");
    player.Press("That's me");
    for (int i = 0; i < 8; i++)
    {
        player.Wait(0.5);
        player.KeepPicture(fmt::format("tournament_board_{}", i));
    }
    EXPECT_THAT(player.errors, IsEmpty());
}

// ---- Tickets

TEST_F(TournamentsScreen, WhoWinsAtTheFirstTryGetsATicket)
{
    player.WaitForTurn();
    const std::string level = R"({"shotsCount": 9, "bubbles": "2,2,2", "IsRecolorEnabled": false,
        "goals": [{"LevelGoalType": "CleaAllBubbles"}], "buckets": [{"shotsCount": -1, "weights": [0, 0, 1]}]})";
    auto& tickets = player.Get<TournamentTicketsInventoryModel>();
    for (int tries : {0, 1})
    {
        player.BeginLevel(level);
        player.Get<LevelsModel>().SetLevelIterationsCount(tries);
        player.PlayUntilTheEnd([this] { player.Shoot({-3.5f, 6}); });
        EXPECT_EQ(tickets.UserTickets(), 1);
        player.Wait(1.5);
        player.KeepPicture(tries ? "ticket_missed" : "ticket_won");
        player.Press("Continue");
        player.Wait(0.4);
        player.KeepPicture("ticket_flies");
        player.WaitForLobby();
        EXPECT_EQ(tickets.TicketsReceivedFromLevelToIndicate(), 0) << "they were shown";
    }
    EXPECT_THAT(player.errors, IsEmpty());
}
}
}
