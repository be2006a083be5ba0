#pragma once

#include "engine/events/event.h"
#include "engine/outside/ids.h"
#include "tournaments/configuration/tournament_configuration.h"

namespace velmora
{
// What the tournaments' screen shows, a card each: tournaments to enter, such as wait for their end, and results.
class TournamentsModel
{
public:
    struct TournamentPayload
    {
        int Priority = 0;
        engine::Guid Guid; // none for one that can be entered; else the played one's, which is also its board's
        std::shared_ptr<const velmora::TournamentConfiguration> TournamentConfiguration;
        TimeSpan Duration; // from the player's entry to the results
    };

    Event<const TournamentPayload&> PayloadAdded;
    Event<const TournamentPayload&> PayloadRemoved;

    const std::vector<TournamentPayload>& Payloads() const { return _payloads; }
    void Add(TournamentPayload payload);
    bool TryRemove(const Guid& guid);
    // The first of this tournament. Null when there is none.
    const TournamentPayload* TryGetValue(const std::string& tournamentId) const;
    bool Holds(const Guid& guid) const;

private:
    std::vector<TournamentPayload> _payloads;
};
using TournamentPayload = TournamentsModel::TournamentPayload;
}
