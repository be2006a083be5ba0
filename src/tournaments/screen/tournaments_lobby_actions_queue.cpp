/*
 * Runs the tournaments' queue when something is added or the screen changes while the tournaments
 * are current, until a scene load or Dispose cancels it.
 */
#include "tournaments/screen/tournaments_lobby_actions_queue.h"

namespace velmora
{
void TournamentsLobbyActionsQueueController::Initialize()
{
    _lifetime.emplace();
    _screens.ContainerChanging.Add(this, [this](int) { TryStart(); });
    _queue.ElementAdded.Add(this, &TournamentsLobbyActionsQueueController::TryStart);
    _sceneLoader.Executing.Add(this, &TournamentsLobbyActionsQueueController::Stop);
}

void TournamentsLobbyActionsQueueController::TryStart()
{
    if (_lifetime && _screens.CurrentIndex() == LobbyScreenIds::Tournaments)
        Forget(_queue.ExecuteQueueAsync(_lifetime->Token()));
}

void TournamentsLobbyActionsQueueController::Stop()
{
    // Emptied before the cancel, so a TryStart during it starts nothing and a second Stop does
    // nothing.
    if (auto lifetime = std::exchange(_lifetime, {}))
        lifetime->Cancel();
}
}
