/*
 * Turns the active level that was left behind into a history entry, once, in Initialize, and
 * remembers that entry for the lobby. The active level gives score, start time and price, the
 * configurations decide whether the tournament is still known, and the fee takes back what can't
 * be recorded.
 */
#pragma once

#include "level/records/tournament_active_level_model.h"
#include "tournaments/configuration/tournaments_configuration_service.h"
#include "tournaments/entry/tournament_entry_fee.h"
#include "tournaments/leaderboard/leaderboard_payload_generator.h"
#include "tournaments/played/tournaments_history_model.h"

namespace velmora
{
// Knows in the lobby whether the player comes from a tournament, also when the program was ended in its level.
class TournamentsRecentlyPlayedLevelService : public IInitializable
{
public:
    TournamentsRecentlyPlayedLevelService(TournamentActiveLevelModel& activeLevel, TournamentEntryFee& fee,
                                          TournamentsHistoryModel& history,
                                          const ITournamentsConfigurationService& configurations,
                                          const LeaderboardPayloadGenerator& generator)
        : _activeLevel(activeLevel)
        , _fee(fee)
        , _history(history)
        , _configurations(configurations)
        , _generator(generator)
    {
    }

    void Initialize() override;
    // Empty before Initialize, and afterwards too when no tournament was recorded.
    const std::optional<TournamentsHistoryModel::HistoryPayload>& Payload() const { return _payload; }
    bool IsLastPlayedLevelTournamentLevel() const { return _payload.has_value(); }

private:
    // Needs the active level still filled, so it has to run before that is cleared.
    void Record(const TournamentConfiguration& tournament);

    TournamentActiveLevelModel& _activeLevel;
    TournamentEntryFee& _fee;
    TournamentsHistoryModel& _history;
    const ITournamentsConfigurationService& _configurations;
    const LeaderboardPayloadGenerator& _generator;
    // A copy of its own: it stays when the history entry is finished and removed.
    std::optional<TournamentsHistoryModel::HistoryPayload> _payload;
};
}
