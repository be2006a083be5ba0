/*
 * Keeps two badges on the tournaments' tab and queues the hint about tickets. Opening the panel
 * makes the badges; from then on a change of status or of tickets works out the matching one
 * again. Coming to the tournaments hides both, and the updates keep them hidden while that screen
 * is current. The hint goes through the lobby's queue and is marked as shown once it has run its
 * course or the player has followed it.
 */
#include "tournaments/screen/tournaments_lobby_controller.h"

#include "engine/scene/template.h"
#include "engine/tasks/waits.h"

#include <algorithm>

namespace velmora
{
namespace
{
const RegisterComponent<TournamentsTabBadges> TournamentsTabBadgesRegistered;
}

void TournamentsTabBadges::Describe(Fields<TournamentsTabBadges>& fields)
{
    fields("results", &TournamentsTabBadges::_results)("resultsText", &TournamentsTabBadges::_resultsText);
    fields("tickets", &TournamentsTabBadges::_tickets);
}

void TournamentsTabBadges::ShowResults(bool hasFinished, const std::string& text)
{
    _results->SetActive(hasFinished);
    _resultsText->SetText(text);
}

void TournamentsLobbyController::Initialize()
{
    _screens.PanelOpening.Add(this, &TournamentsLobbyController::OnPanelOpening);
    _screens.ContainerChanging.Add(this, &TournamentsLobbyController::OnContainerChanging);
    _statuses.StatusChanged.Add(this, [this](Guid) { UpdateResults(); });
    _tickets.UserTicketsChanged.Add(this, [this](int) { UpdateTickets(); });
    // The panel may have opened before this subscribed, and then no event would come to make the
    // badges.
    if (_screens.View())
        OnPanelOpening();
}

void TournamentsLobbyController::OnPanelOpening()
{
    auto& tab = _screens.View()->Toggles().at(LobbyScreenIds::Tournaments)->Object();
    _badges = &Instantiate("TournamentsTabBadges", &tab).Require<TournamentsTabBadges>();
    UpdateResults();
    UpdateTickets();
}

void TournamentsLobbyController::OnContainerChanging(int index)
{
    if (index != LobbyScreenIds::Tournaments || !_badges)
        return;
    _badges->ShowResults(false, "");
    _badges->ShowTickets(false);
}

void TournamentsLobbyController::UpdateResults()
{
    if (!_badges)
        return;
    bool hasFinished = false, hasPrize = false;
    for (auto& [guid, board] : _boards.LeaderboardPayloads())
        if (_statuses.GetStatusReactive(guid).Value() == TournamentStatus::Finished)
        {
            hasFinished = true;
            // One prize among the finished boards is enough: with two finished and one of them
            // won, the badge says Collect; with neither won, Results.
            hasPrize |= board.PlayerReward() != nullptr;
        }
    _badges->ShowResults(hasFinished && IsElsewhere(), hasPrize ? "Collect" : "Results");
}

void TournamentsLobbyController::UpdateTickets()
{
    if (!_badges)
        return;
    bool hasEnough = HasEnoughTickets();
    _badges->ShowTickets(hasEnough && IsElsewhere());
    // The flag covers the time in the queue and the model's mark the time after the hint, so
    // several ticket changes in a row queue it once.
    if (!hasEnough || _isTooltipQueued || _tickets.IsTicketsIndicationTooltipShown())
        return;
    _isTooltipQueued = true;
    _queue.Enqueue([this](CancellationToken token) { return ShowTicketsTooltipAsync(std::move(token)); },
                   LobbyInitializedActionsQueue::Tutorial);
}

bool TournamentsLobbyController::HasEnoughTickets() const
{
    return std::ranges::any_of(_tournaments.Payloads(),
                               [tickets = _tickets.UserTickets()](auto& payload)
                               {
                                   // A cost of 0 tickets doesn't count, or a tournament paid in
                                   // coins would set off the badge and the hint. With 3 tickets a
                                   // cost of 3 counts and a cost of 4 doesn't.
                                   int cost = payload.TournamentConfiguration->CostTickets;
                                   return cost >= 1 && tickets >= cost;
                               });
}

Task<> TournamentsLobbyController::ShowTicketsTooltipAsync(CancellationToken token)
{
    _isTooltipQueued = false;
    // It may have been asked for again while it was shown.
    if (_tickets.IsTicketsIndicationTooltipShown())
        co_return;
    co_await WaitUntil([this] { return _screens.IsScreensSet(); }, token);
    // Whoever wins tickets among the tournaments sees that for themselves. They are told when they next come home.
    if (!IsElsewhere())
        co_return;
    auto telling =
        _screens.ShowTooltipAsync(LobbyScreenIds::Tournaments, "You have enough tickets to play a tournament!");
    // A press on a tab cuts it short. Who follows it has understood.
    if (co_await WasCancelled(WaitFor(std::move(telling), token)))
    {
        // The frame gives the pressed tab time to become the current screen. If that is the
        // tournaments, the hint counts as given; if not, it stays unmarked and a later ticket
        // change can queue it again.
        co_await NextFrame(token);
        if (IsElsewhere())
            co_return;
    }
    _tickets.UpdateTicketsIndicationTooltipShown();
    Tell("The player knows about tickets", TooltipShown);
}
}
