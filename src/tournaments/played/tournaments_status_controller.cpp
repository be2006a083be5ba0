/*
 * Derives each status from where the guid is stored, at the start and after each change of history
 * or boards.
 */
#include "tournaments/played/tournaments_status_controller.h"

namespace velmora
{
void TournamentsStatusController::Initialize()
{
    for (auto* event :
         {&_history.PayloadAdded, &_history.PayloadRemoved, &_boards.PayloadAdded, &_boards.PayloadRemoved})
        event->Add(this, &TournamentsStatusController::Update);
    for (auto& payload : _model.Payloads())
        Update(payload.Guid);
    for (auto& [guid, board] : _boards.LeaderboardPayloads())
        Update(guid);
}

void TournamentsStatusController::Update(Guid id)
{
    // A board wins over a history entry. A guid in neither, such as the empty one, is Available.
    _statuses.AddOrChange(id, _boards.Find(id)    ? TournamentStatus::Finished
                              : _history.Find(id) ? TournamentStatus::Pending
                                                  : TournamentStatus::Available);
}
}
