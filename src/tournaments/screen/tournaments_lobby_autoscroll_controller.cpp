/*
 * After a tournament level, queues one task that scrolls the lobby to the tournaments and stays
 * unfinished until the room is the current screen.
 */
#include "tournaments/screen/tournaments_lobby_autoscroll_controller.h"

#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
constexpr double SecondsForScreens = 10;
constexpr float SecondsToScroll = 0.5f;
}

void TournamentsLobbyAutoscrollController::Initialize()
{
    if (_played.IsLastPlayedLevelTournamentLevel())
        _queue.Enqueue([this](CancellationToken token) { return ScrollAsync(std::move(token)); },
                       LobbyInitializedActionsQueue::Tournaments);
}

Task<> TournamentsLobbyAutoscrollController::ScrollAsync(CancellationToken token)
{
    // Held to the end of the coroutine, so it spans the wait for the room as well as the scroll.
    auto waiting = _queue.WaitForPlayer();
    co_await WithTimeLimit(WaitUntil([this] { return _screens.IsScreensSet(); }, token), SecondsForScreens);
    // A finger may take over.
    Forget(_screens.ChangeContainerAsync(LobbyScreenIds::Tournaments, SecondsToScroll));
    co_await WaitUntil([this] { return _screens.CurrentIndex() == LobbyScreenIds::Room; }, token);
}
}
