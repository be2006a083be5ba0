#pragma once

#include "tournaments/leaderboard/rank_configuration_service.h"

namespace velmora
{
// Makes up what the rivals of a tournament have scored. First it draws the player's place, better ones for better
// scores, then a field of rivals in which the player fits there, and last a score for each place between its own value
// and the next one above.
class RanksCalculator
{
public:
    explicit RanksCalculator(IRankConfigurationService& configurations)
        : _configurations(configurations)
    {
    }

    // All scores, the best first, the player's among them.
    std::vector<int> Calculate(const std::string& ranksConfigFileId, int userScore) const;
    // Over rows in the order of their places.
    static std::vector<int> Calculate(const std::vector<RankConfiguration>& configurations, int userScore);

private:
    IRankConfigurationService& _configurations;
};
}
