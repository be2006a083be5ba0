/*
 * Builds on SavedPayloads to hold boards by guid, adding a typed view of them and a log entry when
 * a board is refused.
 */
#pragma once

#include "foundation/logging/dravo_logger.h"
#include "tournaments/leaderboard/leaderboard_payload.h"
#include "tournaments/saved_payloads.h"

namespace velmora
{
// The boards that the player has still to see. One goes when its prize is taken.
class LeaderboardPayloadService : public SavedPayloads<LeaderboardPayload>
{
public:
    explicit LeaderboardPayloadService(IPlayerPrefsRepository& preferences)
        : SavedPayloads(preferences, "Leaderboards")
    {
    }

    const OrderedMap<Guid, LeaderboardPayload>& LeaderboardPayloads() const { return Payloads(); }
    void Add(LeaderboardPayload leaderboardPayload)
    {
        // Taken before the move, as the message still needs it. A board with a known guid is
        // logged and dropped, and the caller isn't told.
        Guid guid = leaderboardPayload.Guid;
        if (!TryAdd(std::move(leaderboardPayload)))
            _logger.Error("Leaderboard with this guid already existed, guid=\"{}\"", guid.ToText());
    }

private:
    DravoLoggerOf<LeaderboardPayloadService> _logger;
};
}
