/*
 * Turns presses on the tournaments' panel into what they lead to. A card's main button goes by the
 * tournament's status: to its level, its leaderboard or the window for pending results. The info
 * button and the rest of the card open the preview, whose own play button comes back here to
 * LoadLevel. Both ways to a level end in that one method, which looks at the status before the
 * loader gets the costs.
 */
#include "tournaments/screen/tournaments_panel_controller.h"

namespace velmora
{
TournamentsPanelController::TournamentsPanelController(
    TournamentsPanelPresenter& panel, TournamentLevelLoader& levelLoader, const TournamentsLevelService& levels,
    LeaderboardWindowController& leaderboards, TournamentsStatusModel& statuses, TournamentsInfoWindowPresenter& info,
    TournamentPreviewWindowPresenter& preview, PendingResultsWindowController& pending, CancellationToken lifetimeToken)
    : _panel(panel)
    , _levelLoader(levelLoader)
    , _levels(levels)
    , _leaderboards(leaderboards)
    , _statuses(statuses)
    , _info(info)
    , _preview(preview)
    , _pending(pending)
    , _lifetimeToken(std::move(lifetimeToken))
{
}

void TournamentsPanelController::Initialize()
{
    _panel.TournamentButtonClicked.Add(this, &TournamentsPanelController::OnTournamentButtonClicked);
    _panel.TournamentInfoButtonClicked.Add(this, &TournamentsPanelController::OnTournamentInfoButtonClicked);
    _panel.TournamentPanelButtonClicked.Add(this, &TournamentsPanelController::OnTournamentInfoButtonClicked);
    _panel.TournamentsInfoButtonClicked.Add(this, &TournamentsPanelController::OnTournamentsInfoButtonClicked);
    _preview.PlayButtonClicked.Add(this, &TournamentsPanelController::LoadLevel);
}

void TournamentsPanelController::OnTournamentButtonClicked(const TournamentPayload& payload)
{
    // There is no default: a status without a case here makes the press do nothing.
    switch (_statuses.GetStatusReactive(payload.Guid).Value())
    {
    case TournamentStatus::Available:
        return LoadLevel(payload);
    case TournamentStatus::Finished:
        return _leaderboards.EnqueueOpening(payload.Guid);
    case TournamentStatus::Pending:
        return _pending.EnqueueOpeningToEmptyQueue(payload);
    }
}

void TournamentsPanelController::OnTournamentInfoButtonClicked(const TournamentPayload& payload)
{
    Forget(_preview.OpenAsync(payload, _lifetimeToken));
}

void TournamentsPanelController::OnTournamentsInfoButtonClicked()
{
    Forget(_info.TryInstantiateAndOpenWindowAsync());
}

void TournamentsPanelController::LoadLevel(const TournamentPayload& payload)
{
    // A press in the preview gets here without the switch above, and the status may have changed
    // since that window opened.
    if (_statuses.GetStatusReactive(payload.Guid).Value() != TournamentStatus::Available)
        return;
    auto& tournament = *payload.TournamentConfiguration;
    // Without a level for the configured file nothing happens, and the loader isn't given the
    // costs either. The level is moved out because it isn't needed here afterwards.
    if (auto level = _levels.TryGet(tournament.LevelConfigFile))
        Forget(_levelLoader.TryLoadLevel(tournament.Hash(), tournament.Name, tournament.CostCoins,
                                         tournament.CostTickets, std::move(*level)));
}
}
