#pragma once

#include "level/records/tournament_active_level_model.h"
#include "tournaments/entry/tournament_entry_fee.h"
#include "tournaments/played/tournaments_history_model.h"

namespace velmora
{
// Knows in the lobby whether the player comes from a tournament, also when the program was ended in its level.
class TournamentsRecentlyPlayedLevelService : public IInitializable
{
public:
    TournamentsRecentlyPlayedLevelService(TournamentActiveLevelModel& activeLevel, TournamentEntryFee& fee,
                                          TournamentsHistoryModel& history)
        : _activeLevel(activeLevel)
        , _fee(fee)
        , _history(history)
    {
    }

    void Initialize() override;
    const std::optional<TournamentsHistoryModel::HistoryPayload>& Payload() const { return _payload; }
    bool IsLastPlayedLevelTournamentLevel() const { return _payload.has_value(); }

private:
    TournamentActiveLevelModel& _activeLevel;
    TournamentEntryFee& _fee;
    TournamentsHistoryModel& _history;
    std::optional<TournamentsHistoryModel::HistoryPayload> _payload;
};
}
