#pragma once

#include "foundation/scenes/i_lobby_scene_loader.h"
#include "round/launch/level_launcher.h"

namespace velmora
{
// Who wants to show something before the player leaves a level holds the moment. Ends when nobody does any more,
// whatever they did with it.
Task<> AnnounceExitAsync(const Event<IDeferredInvocation&>& moment, CancellationToken lifetimeToken);

// The ways out of a level. Somebody whom they lead nowhere is told so, and can start the game anew.
class LevelExit
{
public:
    LevelExit(LevelLauncher& launcher, ILobbySceneLoader& lobby, NetworkIssuesWindowPresenter& networkIssues,
              CancellationToken lifetimeToken)
        : _launcher(launcher)
        , _lobby(lobby)
        , _networkIssues(networkIssues)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    void ToLevel(int level)
    {
        Forget(LeaveAsync([this, level] { return _launcher.LoadAsync(level); }));
    }
    void ToLobby()
    {
        Forget(LeaveAsync([this] { return _lobby.LoadAsync(); }));
    }

private:
    Task<> LeaveAsync(std::function<Task<>()> load);

    LevelLauncher& _launcher;
    ILobbySceneLoader& _lobby;
    NetworkIssuesWindowPresenter& _networkIssues;
    CancellationToken _lifetimeToken; // of the level that is left
    bool _isLeaving = false;
};
}
