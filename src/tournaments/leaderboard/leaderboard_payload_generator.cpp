#include "tournaments/leaderboard/leaderboard_payload_generator.h"

#include "live_events/rivals/race_bot_name_db.h"

namespace velmora
{
LeaderboardPayload LeaderboardPayloadGenerator::Create(int playerScore, Guid guid,
                                                       const TournamentConfiguration& tournamentConfiguration,
                                                       DateTime startTime) const
{
    LeaderboardPayload board;
    board.Name = tournamentConfiguration.Name;
    board.TournamentHash = tournamentConfiguration.Hash();
    board.Guid = guid;
    board.StartTime = startTime;
    board.TournamentRewards = tournamentConfiguration.TournamentRewards;

    auto scores = _ranks.Calculate(tournamentConfiguration.RankConfigFileID, playerScore);
    auto names = RaceBotNameDb::GetRandomNames(static_cast<int>(scores.size()));
    for (std::size_t i = 0; i < scores.size(); i++)
    {
        int place = static_cast<int>(i) + 1;
        // Of rivals with the same score the player is the last.
        if (scores[i] == playerScore)
            board.PlayerPlace = place;
        // A table with more places than there are names has some twice.
        board.Results.push_back({place, names[i % names.size()], _avatars.GetRandomAvatarGuid(), scores[i]});
    }
    return board;
}
}
