/*
 * Keeps one observable status for each guid, made as Available when first asked for.
 */
#include "tournaments/played/tournaments_status_model.h"

namespace velmora
{
void TournamentsStatusModel::AddOrChange(Guid id, TournamentStatus status)
{
    // The value is set before the event, so its listeners read the new status.
    Tell("A tournament gets on", [&] { GetStatusReactive(id).SetValue(status); });
    Tell("A tournament gets on", StatusChanged, id);
}

ReactiveProperty<TournamentStatus>& TournamentsStatusModel::GetStatusReactive(const Guid& id)
{
    auto& status = _statuses[id];
    // Held by pointer, so references handed out stay valid when the map moves its entries.
    if (!status)
        status = std::make_unique<ReactiveProperty<TournamentStatus>>(TournamentStatus::Available);
    return *status;
}

std::vector<Guid> TournamentsStatusModel::GetIdsFilteredByStatus(TournamentStatus status) const
{
    std::vector<Guid> ids;
    for (auto& [id, current] : _statuses)
        if (current->Value() == status)
            ids.push_back(id);
    return ids;
}
}
