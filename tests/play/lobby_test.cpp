#include "engine/screens/ui_frame.h"
#include "engine/tasks/waits.h"
#include "lobby/screens/lobby_screens_presenter.h"
#include "tests/play/player.h"
#include "ui/lobby/lobby_initialized_actions_queue.h"
#include "ui/presenter_waits.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
using Queue = LobbyInitializedActionsQueue;

Task<> Done()
{
    co_return;
}

// Somebody who comes home from a level.
class Lobby : public testing::Test
{
protected:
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
    player.WaitForTurn();
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(Lobby, ATabWithoutAScreenSaysSoAndStaysWhereThePlayerIs)
{
    auto& screens = player.Get<LobbyScreensPresenter>();
    auto& tournaments = screens.View()->Toggles().at(LobbyScreenIds::Tournaments)->Object();
    player.Tap(tournaments.ToWorld(tournaments.LocalRect().Center()));
    player.Wait(0.6);
    player.KeepPicture("lobby_locked_tab");
    EXPECT_EQ(screens.CurrentIndex(), LobbyScreenIds::Room);
    EXPECT_TRUE(screens.View()->Toggles().at(LobbyScreenIds::Room)->IsOn());
    EXPECT_EQ(screens.View()->Tooltip().Message(), "Coming Soon");
}

TEST_F(Lobby, WhatFailsOrNeverEndsCostsTheOthersNothing)
{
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
    queue.Enqueue(
        [&](CancellationToken token)
        {
            // While this one waits, the others take their places.
            queue.Enqueue([&](CancellationToken) { return shown.push_back("last"), Done(); }, Queue::Tutorial);
            queue.Enqueue([&](CancellationToken) -> Task<> { throw std::runtime_error("oops"); }, Queue::DailyBonus);
            queue.Enqueue([&](CancellationToken) { return noWindow->InstantiateAndOpenWindowAsync(); },
                          Queue::RaceEventIntro);
            queue.Enqueue([&](CancellationToken stepToken) { return Delay(1e6, stepToken); }, Queue::RateUsPopup);
            queue.Enqueue([&](CancellationToken) { return shown.push_back("first"), Done(); }, Queue::AuthPopup);
            return NextFrame(token);
        },
        Queue::None);
    player.WaitFor([&] { return queue.HasInitializeQueueExecuted(); }, 40);
    EXPECT_THAT(shown, testing::ElementsAre("first", "last"));
    EXPECT_THAT(player.errors, testing::ElementsAre(testing::HasSubstr("oops"), testing::HasSubstr("NoSuchWindow"),
                                                    testing::HasSubstr("never ended")));
    player.errors.clear();
    queue.Enqueue([&](CancellationToken) { return shown.push_back("later"), Done(); }, Queue::DailyBonus);
    EXPECT_EQ(shown.back(), "later");
}
}
}
