#pragma once

#include "live_events/rivals/avatar_settings.h"
#include "tournaments/leaderboard/leaderboard_payload_service.h"
#include "tournaments/leaderboard/ranks_calculator.h"

namespace velmora
{
// Makes the board of a played tournament: rivals with scores, names and faces, and the player among them.
class LeaderboardPayloadGenerator
{
public:
    LeaderboardPayloadGenerator(LeaderboardPayloadService& boards, const RanksCalculator& ranks,
                                const AvatarSettings& avatars)
        : _boards(boards)
        , _ranks(ranks)
        , _avatars(avatars)
    {
    }

    // Only works it out. An error when the tournament's ranks table is missing or wrong.
    LeaderboardPayload Create(int playerScore, Guid guid, const TournamentConfiguration& tournamentConfiguration,
                              DateTime startTime) const;
    // And puts it where the player finds it.
    void Generate(int playerScore, Guid guid, const TournamentConfiguration& tournamentConfiguration,
                  DateTime startTime) const
    {
        _boards.Add(Create(playerScore, guid, tournamentConfiguration, startTime));
    }

private:
    LeaderboardPayloadService& _boards;
    const RanksCalculator& _ranks;
    const AvatarSettings& _avatars;
};
}
