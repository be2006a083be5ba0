#pragma once

#include "engine/base/ordered_map.h"
#include "engine/outside/ids.h"
#include "foundation/values/reactive_property.h"

#include <memory>

namespace velmora
{
enum class TournamentStatus : std::int32_t
{
    Available = 0, // to be entered
    Finished = 1,  // there are results
    Pending = 2    // it was played, and goes on
};

// How far each tournament is.
class TournamentsStatusModel
{
public:
    Event<Guid> StatusChanged; // also to the same as before

    void AddOrChange(Guid id, TournamentStatus status);
    // One that nobody knows can be entered.
    ReactiveProperty<TournamentStatus>& GetStatusReactive(const Guid& id);
    std::vector<Guid> GetIdsFilteredByStatus(TournamentStatus status) const;

private:
    OrderedMap<Guid, std::unique_ptr<ReactiveProperty<TournamentStatus>>> _statuses;
};
}
