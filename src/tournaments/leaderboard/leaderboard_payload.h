#pragma once

#include "engine/outside/ids.h"
#include "engine/time/date_time.h"
#include "tournaments/configuration/tournament_configuration.h"

namespace velmora
{
// The result of a tournament that the player has played. It holds what the places win, so that a later table changes
// nothing about it.
struct LeaderboardPayload
{
    struct PlayerResult
    {
        int Place = 0;
        std::string Name;
        std::string IconGuid; // the face
        int Score = 0;
    };

    std::string Name;
    std::string TournamentHash;
    engine::Guid Guid; // the same as the played tournament's
    int PlayerPlace = 0;
    std::vector<PlayerResult> Results; // the best first
    DateTime StartTime;
    std::vector<TournamentsRewardsConfig> TournamentRewards;

    int PlayerScore() const;
    // Null when the player's place wins nothing.
    const TournamentsRewardsConfig* PlayerReward() const { return FindReward(TournamentRewards, PlayerPlace); }
    // The tournament as it was.
    std::shared_ptr<const TournamentConfiguration> Configuration() const
    {
        return TournamentConfiguration::OfPlayed(Name, TournamentHash, static_cast<int>(Results.size()),
                                                 TournamentRewards);
    }
    // For reports: the name and when it began.
    std::string AnalyticsId() const;
};

void FromJson(const Json& json, LeaderboardPayload& board);
Json ToJson(const LeaderboardPayload& board);
}
