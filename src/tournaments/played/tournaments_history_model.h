#pragma once

#include "foundation/logging/dravo_logger.h"
#include "tournaments/leaderboard/leaderboard_payload.h"
#include "tournaments/saved_payloads.h"

namespace velmora
{
// A tournament that the player has played.
struct TournamentHistoryPayload
{
    engine::Guid Guid;
    std::string TournamentId;
    int Score = 0;
    DateTime StartTime; // when the player entered
    // As it will be. Made while the tables are those with which the player entered; nothing when it can't be made yet.
    std::optional<LeaderboardPayload> Board;
};
void FromJson(const Json& json, TournamentHistoryPayload& played);
Json ToJson(const TournamentHistoryPayload& played);

// Those whose end is still to come.
class TournamentsHistoryModel : public SavedPayloads<TournamentHistoryPayload>
{
public:
    using HistoryPayload = TournamentHistoryPayload;

    explicit TournamentsHistoryModel(IPlayerPrefsRepository& preferences)
        : SavedPayloads(preferences, "TournamentsHistory")
    {
    }

    const OrderedMap<Guid, HistoryPayload>& HistoryPayloads() const { return Payloads(); }
    void Add(HistoryPayload historyPayload);

private:
    DravoLoggerOf<TournamentsHistoryModel> _logger;
};
}
