/*
 * Keeps boards by guid in memory, loads them from the preferences, and saves after a change before
 * telling listeners the guid.
 */
#include "tournaments/leaderboard/leaderboard_payload_service.h"

namespace velmora
{
void LeaderboardPayloadService::Initialize()
{
    _boards.clear();
    for (auto& board : ReadSavedList<LeaderboardPayload>(_preferences, LeaderboardsNameKey))
        _boards.TryAdd(board.Guid, board);
}

void LeaderboardPayloadService::Add(LeaderboardPayload leaderboardPayload)
{
    // Copied before the board is moved away, since the error and the event still need it.
    Guid guid = leaderboardPayload.Guid;
    if (!_boards.TryAdd(guid, std::move(leaderboardPayload)))
    {
        _logger.Error("Leaderboard with this guid already existed, guid=\"{}\"", guid.ToText());
        return;
    }
    // Saved first, so that listeners react to a board that is already stored.
    Save();
    Tell("A tournament's board is there", PayloadAdded, guid);
}

void LeaderboardPayloadService::Remove(Guid guid)
{
    _boards.Remove(guid);
    Save();
    Tell("A tournament's board has gone", PayloadRemoved, guid);
}
}
