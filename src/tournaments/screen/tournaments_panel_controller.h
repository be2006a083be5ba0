/*
 * Connects the tournaments' panel with the level loader, the leaderboards, the statuses and the
 * windows. Two of the click handlers and LoadLevel take the payload of one tournament, so each
 * works on the tournament it is given, and the class keeps no current one between clicks.
 */
#pragma once

#include "tournaments/entry/tournament_level_loader.h"
#include "tournaments/leaderboard/leaderboard_window_controller.h"
#include "tournaments/windows/pending_results_window_controller.h"
#include "tournaments/windows/tournament_preview_window.h"

namespace velmora
{
// Does what is pressed on the tournaments' screen.
class TournamentsPanelController : public IInitializable
{
public:
    TournamentsPanelController(TournamentsPanelPresenter& panel, TournamentLevelLoader& levelLoader,
                               const TournamentsLevelService& levels, LeaderboardWindowController& leaderboards,
                               TournamentsStatusModel& statuses, TournamentsInfoWindowPresenter& info,
                               TournamentPreviewWindowPresenter& preview, PendingResultsWindowController& pending,
                               CancellationToken lifetimeToken);

    void Initialize() override;

private:
    // The parameters of these handlers fit the events of TournamentsPanelPresenter: a payload for
    // a card's buttons, nothing for the info button of the whole panel.
    void OnTournamentButtonClicked(const TournamentPayload& payload);
    void OnTournamentInfoButtonClicked(const TournamentPayload& payload);
    void OnTournamentsInfoButtonClicked();
    void LoadLevel(const TournamentPayload& payload);

    // Held by reference and not owned, so these objects have to outlive the controller. Only the
    // token below is its own copy.
    TournamentsPanelPresenter& _panel;
    TournamentLevelLoader& _levelLoader;
    const TournamentsLevelService& _levels;
    LeaderboardWindowController& _leaderboards;
    TournamentsStatusModel& _statuses;
    TournamentsInfoWindowPresenter& _info;
    TournamentPreviewWindowPresenter& _preview;
    PendingResultsWindowController& _pending;
    CancellationToken _lifetimeToken;
};
}
