#include "engine/drawing/screen.h"
#include "engine/screens/ui_frame.h"
#include "engine/tasks/waits.h"
#include "lobby/counters/stars_top_panel.h"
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

TEST_F(Lobby, IsPulledFromScreenToScreenWithTheCounters)
{
    auto& screens = player.Get<LobbyScreensPresenter>();
    auto pull = [this](Vec2 way)
    {
        player.PressAt({0, 2});
        for (int step = 1; step <= 10; step++)
        {
            player.MoveTo(Vec2{0, 2} + way * (static_cast<float>(step) / 10));
            player.Wait(0.02);
        }
        player.Release();
        player.Wait(0.7);
    };
    auto counters = [this](const char* id) { return player.Get<UIFrame>().FindScreen(id)->Object().Position().x; };

    // They came out to stand above a window.
    player.Get<StarsTopPanelController>().ShowPanel(PanelPriority::High);
    player.Get<StarsTopPanelController>().ShowPanel(PanelPriority::None);
    pull({-0.8f, 0});
    EXPECT_EQ(screens.CurrentIndex(), LobbyScreenIds::Room); // changed their mind
    pull({-3, 0.5f});
    player.KeepPicture("lobby_pulled");
    EXPECT_EQ(screens.CurrentIndex(), LobbyScreenIds::Areas);
    EXPECT_TRUE(screens.View()->Toggles().at(LobbyScreenIds::Areas)->IsOn());
    for (auto* id : {"StarsTopPanel", "CoinsTopPanel", "LobbyBottomPanel"})
        EXPECT_NEAR(counters(id), -10.8f, 0.01f) << id;
    pull({3, 0.5f});
    EXPECT_EQ(screens.CurrentIndex(), LobbyScreenIds::Room);
    pull({3, 0.5f}); // to the tournaments, which aren't there yet
    EXPECT_EQ(screens.CurrentIndex(), LobbyScreenIds::Room);
    EXPECT_NEAR(counters("StarsTopPanel"), 0, 0.01f);
    player.Press("LEVEL 5");
    player.Wait(1);
    EXPECT_TRUE(player.Sees("Play"));
}

TEST_F(Lobby, ShowsOneScreenInAWindowOfAnyShape)
{
    Vec2 usual = std::exchange(Screen::Size, {1920, 1080});
    player.Wait(0.1);
    auto view = player.Get<LobbyScreensPresenter>().View();
    float right = view->Container(LobbyScreenIds::Areas).Position().x;
    Screen::Size = usual;
    EXPECT_NEAR(right, 19.2f * 1920 / 1080, 0.01f);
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
