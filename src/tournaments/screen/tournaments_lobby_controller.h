#pragma once

#include "economy/tickets/tournament_tickets_inventory_model.h"
#include "lobby/screens/lobby_screens_presenter.h"
#include "tournaments/leaderboard/leaderboard_payload_service.h"
#include "tournaments/played/tournaments_model.h"
#include "tournaments/played/tournaments_status_model.h"
#include "ui/lobby/lobby_initialized_actions_queue.h"

namespace velmora
{
// On the tournaments' tab: that there are results, and that the player has enough tickets for a tournament. Whoever
// looks at the tournaments sees that for themselves.
class TournamentsTabBadges : public Component
{
public:
    static void Describe(Fields<TournamentsTabBadges>& fields);

    void ShowResults(bool hasFinished, const std::string& text);
    void ShowTickets(bool hasEnough) { _tickets->SetActive(hasEnough); }

private:
    Ref<SceneObject> _results;
    Ref<Label> _resultsText;
    Ref<SceneObject> _tickets;
};

// Keeps the badges up to date. The first time that the player has enough tickets they are told so.
class TournamentsLobbyController : public IInitializable
{
public:
    TournamentsLobbyController(LobbyScreensPresenter& screens, const LeaderboardPayloadService& boards,
                               TournamentsStatusModel& statuses, TournamentTicketsInventoryModel& tickets,
                               const TournamentsModel& tournaments, LobbyInitializedActionsQueue& queue)
        : _screens(screens)
        , _boards(boards)
        , _statuses(statuses)
        , _tickets(tickets)
        , _tournaments(tournaments)
        , _queue(queue)
    {
    }

    Event<> TooltipShown;

    void Initialize() override;

private:
    void OnPanelOpening();
    void OnContainerChanging(int index);
    void UpdateResults();
    void UpdateTickets();
    bool HasEnoughTickets() const;
    bool IsElsewhere() const { return _screens.CurrentIndex() != LobbyScreenIds::Tournaments; }
    Task<> ShowTicketsTooltipAsync(CancellationToken token);

    LobbyScreensPresenter& _screens;
    const LeaderboardPayloadService& _boards;
    TournamentsStatusModel& _statuses;
    TournamentTicketsInventoryModel& _tickets;
    const TournamentsModel& _tournaments;
    LobbyInitializedActionsQueue& _queue;
    Ref<TournamentsTabBadges> _badges;
    bool _isTooltipQueued = false;
};
}
