#pragma once

#include "live_events/rivals/player_row.h"

#include <vector>

namespace velmora
{
enum class LeaderboardTrophy : std::int32_t
{
    Regular = 0,
    Bronze = 1,
    Silver = 2,
    Gold = 3
};

struct LeaderboardTrophyDistribution
{
    // In a duel there is a winner, and no second prize.
    static LeaderboardTrophy GetTrophy(int place, int playersCount);
};

// assets/settings/leaderboard_trophies.json: how the rows of the best look.
struct LeaderboardSettings
{
    struct TrophySettings
    {
        LeaderboardTrophy Trophy{};
        PlayerRowLook Look;

        static void Describe(Fields<TrophySettings>& fields);
    };
    std::vector<TrophySettings> Trophies;

    static void Describe(Fields<LeaderboardSettings>& fields) { fields("trophies", &LeaderboardSettings::Trophies); }
    // Null when there is none.
    const PlayerRowLook* GetTrophySettings(LeaderboardTrophy trophy) const;
};
}
