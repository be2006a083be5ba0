/*
 * Maps a place to a trophy, and a trophy to the look of its row.
 */
#include "tournaments/leaderboard/leaderboard_trophies.h"

#include <algorithm>

namespace velmora
{
LeaderboardTrophy LeaderboardTrophyDistribution::GetTrophy(int place, int playersCount)
{
    if (place == 1)
        return LeaderboardTrophy::Gold;
    // Second of two gets Regular, second of three Silver. A place below 1, such as a board's
    // initial 0, is Regular too.
    if (playersCount == 2 || place < 1 || place > 3)
        return LeaderboardTrophy::Regular;
    return place == 2 ? LeaderboardTrophy::Silver : LeaderboardTrophy::Bronze;
}

void LeaderboardSettings::TrophySettings::Describe(Fields<TrophySettings>& fields)
{
    fields("trophy", &TrophySettings::Trophy)("look", &TrophySettings::Look);
}

const PlayerRowLook* LeaderboardSettings::GetTrophySettings(LeaderboardTrophy trophy) const
{
    auto found = std::ranges::find(Trophies, trophy, &TrophySettings::Trophy);
    // The pointer leads into Trophies, so it is good until that list changes.
    return found == Trophies.end() ? nullptr : &found->Look;
}
}
