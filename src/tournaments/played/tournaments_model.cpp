/*
 * Keeps the cards in the order they were added, and tells listeners after each change of the list.
 */
#include "tournaments/played/tournaments_model.h"

#include <algorithm>

namespace velmora
{
void TournamentsModel::Add(TournamentPayload payload)
{
    _payloads.push_back(payload);
    Tell("A tournament is there", PayloadAdded, payload);
}

bool TournamentsModel::TryRemove(const Guid& guid)
{
    // Cards to enter share the empty guid, so that one would remove just the first of them.
    auto found = std::ranges::find(_payloads, guid, &TournamentPayload::Guid);
    if (found == _payloads.end())
        return false;
    // Taken out before the erase, since listeners still get the payload afterwards.
    auto payload = std::move(*found);
    _payloads.erase(found);
    Tell("A tournament has gone", PayloadRemoved, payload);
    return true;
}

const TournamentPayload* TournamentsModel::TryGetValue(const std::string& tournamentId) const
{
    // The pointer leads into the vector, so it must not be kept across Add or TryRemove.
    auto found = std::ranges::find_if(_payloads, [&](auto& payload)
                                      { return payload.TournamentConfiguration->Hash() == tournamentId; });
    return found == _payloads.end() ? nullptr : &*found;
}

bool TournamentsModel::Holds(const Guid& guid) const
{
    return std::ranges::count(_payloads, guid, &TournamentPayload::Guid) > 0;
}
}
