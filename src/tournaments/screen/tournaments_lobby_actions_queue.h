#pragma once

#include "engine/container/lifecycle.h"
#include "foundation/scenes/scene_loader.h"
#include "lobby/screens/lobby_screens_presenter.h"
#include "ui/lobby/actions_queue.h"

#include <optional>

namespace velmora
{
// What wants to be shown on the tournaments' screen. It waits there until the player comes.
class TournamentsLobbyActionsQueue : public ActionsQueue
{
public:
    enum Priority : int
    {
        None = 0,
        Tutorial = 1,
        EnterName = 2,
        PendingResults = 3,
        CardsReveal = 4,
        Leaderboard = 5
    };
    using ActionsQueue::ActionsQueue;
};

// Lets the line move while the player looks at the tournaments. What has begun goes on when they leave.
class TournamentsLobbyActionsQueueController : public IInitializable, public IDisposable
{
public:
    TournamentsLobbyActionsQueueController(TournamentsLobbyActionsQueue& queue, LobbyScreensPresenter& screens,
                                           ISceneLoader& sceneLoader)
        : _queue(queue)
        , _screens(screens)
        , _sceneLoader(sceneLoader)
    {
    }
    void Initialize() override;
    void Dispose() override { Stop(); }

private:
    void TryStart();
    void Stop();

    TournamentsLobbyActionsQueue& _queue;
    LobbyScreensPresenter& _screens;
    ISceneLoader& _sceneLoader;
    std::optional<CancellationSource> _lifetime;
};
}
