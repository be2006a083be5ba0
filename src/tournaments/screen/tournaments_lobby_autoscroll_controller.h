#pragma once

#include "lobby/screens/lobby_screens_presenter.h"
#include "tournaments/played/tournaments_recently_played_level_service.h"
#include "ui/lobby/lobby_initialized_actions_queue.h"

namespace velmora
{
// Brings who comes from a tournament back to the tournaments. The lobby shows them nothing else until they go on to
// the room.
class TournamentsLobbyAutoscrollController : public IInitializable
{
public:
    TournamentsLobbyAutoscrollController(const TournamentsRecentlyPlayedLevelService& played,
                                         LobbyInitializedActionsQueue& queue, LobbyScreensPresenter& screens)
        : _played(played)
        , _queue(queue)
        , _screens(screens)
    {
    }
    void Initialize() override;

private:
    Task<> ScrollAsync(CancellationToken token);

    const TournamentsRecentlyPlayedLevelService& _played;
    LobbyInitializedActionsQueue& _queue;
    LobbyScreensPresenter& _screens;
};
}
