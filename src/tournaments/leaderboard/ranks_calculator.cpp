/*
 * Makes up a full list of scores around the player's real one. The score picks a column of
 * weights, by which the player's place is drawn; place and score then pick a column of rivals'
 * points, and each rival draws a score between their value and the next different one above. The
 * draws may come out of order, so the list is sorted and the player's place checked last. Row
 * positions stand for places, so the rows must come sorted by rank.
 */
#include "tournaments/leaderboard/ranks_calculator.h"

#include "engine/base/log.h"
#include "foundation/collections/list_extensions.h"
#include "foundation/random/weighted_random_bag.h"

#include <cmath>

namespace velmora
{
namespace
{
constexpr double MaxRankPointsMultiplier = 1.3; // how far the first place may be above its value
constexpr int MinScoreOffsetToUser = 25;        // who stands above the player has at least so much more
constexpr int ScoreStep = 5;

using Rows = std::vector<RankConfiguration>;

int ValueOf(const OrderedMap<int, int>& points, int column)
{
    if (auto* value = points.Find(column))
        return *value;
    throw std::out_of_range(fmt::format("A ranks table lacks the column {} in one of its rows", column));
}

// The highest threshold that the score has reached; 0 for none.
int GetScoreRange(const RankConfiguration& configuration, int userScore)
{
    int range = 0;
    bool isReached = false;
    for (auto& [threshold, weight] : configuration.UserPoints)
        if (threshold <= userScore && (!isReached || threshold > range))
        {
            range = threshold;
            isReached = true;
        }
    return range;
}

int GetUserRank(const Rows& rows, int scoreRange)
{
    // A score below every threshold, or one that has only reached a threshold of 0, puts the
    // player last without a draw.
    if (scoreRange == 0)
        return rows.back().Rank;
    WeightedRandomBag<int> places;
    for (auto& row : rows)
        places.AddEntry(row.Rank, ValueOf(row.UserPoints, scoreRange));
    return places.GetRandom();
}

// A field of rivals of whom the one at the player's place is no better than the player. Any field, if all are.
int DrawBotColumn(const Rows& rows, int userRank, int userScore)
{
    std::vector<int> columns;
    for (auto& [column, points] : rows.at(userRank - 1).BotPoints)
        if (points <= userScore)
            columns.push_back(column);
    if (columns.empty())
        for (auto& [column, points] : rows.front().BotPoints)
            columns.push_back(column);
    return ListExtensions::Shuffle(columns).at(0);
}

// What the places are worth, with the player among them and nobody above who has less.
std::vector<int> GetBotsPointsRanges(const Rows& rows, int userRank, int userScore)
{
    int column = DrawBotColumn(rows, userRank, userScore);
    std::vector<int> values;
    for (auto& row : rows)
        values.push_back(ValueOf(row.BotPoints, column));
    values.at(userRank - 1) = userScore;
    // Goes upwards from the player, so that a raised value counts for the next place. A score of
    // 100 at place 3 under 90 and 80 turns 80 into 125, and then 90, now less than 125, into 125
    // too.
    for (int above = userRank - 2; above >= 0; above--)
        if (values[above] < values[above + 1])
            values[above] = userScore + MinScoreOffsetToUser;
    return values;
}

// Halves go to the even neighbour, here and below.
int MRound(float value, int roundTo)
{
    auto step = static_cast<float>(roundTo);
    return static_cast<int>(std::nearbyint(value / step) * step);
}

int GetCeiling(const std::vector<int>& values, int position)
{
    // Equal values are passed over, or tied rivals would have no room to rise. With 125, 125 and
    // 100 the last place gets 125, and the other two get 125 times 1.3, which is 162.5 and rounds
    // to 162.
    for (int above = position - 1; above >= 0; above--)
        if (values[above] != values[position])
            return values[above];
    return static_cast<int>(std::nearbyint(values.front() * MaxRankPointsMultiplier));
}

int DrawScore(const std::vector<int>& values, int position)
{
    int value = values[position];
    double way = GetCeiling(values, position) - value;
    // A value of 60 under a ceiling of 100 with a draw of 0.5 gives an offset of 20 and a score of
    // 80.
    auto offset = static_cast<int>(std::nearbyint(RandomNumberGeneratorProvider::Instance->NextDouble() * way));
    return MRound(static_cast<float>(value + offset), ScoreStep);
}
}

std::vector<int> RanksCalculator::Calculate(const std::string& ranksConfigFileId, int userScore) const
{
    auto rows = _configurations.Get(ranksConfigFileId);
    // The static overload reads the first row unchecked, so an empty table has to stop here.
    if (rows.empty())
        throw std::runtime_error(
            fmt::format("Cannot find ranks config file, ranksConfigFileId=\"{}\"", ranksConfigFileId));
    std::ranges::stable_sort(rows, {}, &RankConfiguration::Rank);
    return Calculate(rows, userScore);
}

std::vector<int> RanksCalculator::Calculate(const std::vector<RankConfiguration>& configurations, int userScore)
{
    int userRank = GetUserRank(configurations, GetScoreRange(configurations.front(), userScore));
    auto values = GetBotsPointsRanges(configurations, userRank, userScore);
    std::vector<int> scores;
    for (int position = 0; position < std::ssize(values); position++)
        scores.push_back(position == userRank - 1 ? userScore : DrawScore(values, position));
    std::ranges::sort(scores, std::greater());
    // Compares scores and not their owners, so a tie with a rival passes. A mismatch is only
    // logged, and the list is returned all the same.
    if (scores[userRank - 1] != userScore)
        LogError("User rank is wrong, userRank=\"{}\" , actualRank=\"{}\" , userScore=\"{}\"", userRank,
                 std::ranges::find(scores, userScore) - scores.begin() + 1, userScore);
    return scores;
}
}
