#include "level/difficulty/challenge_model.h"

#include <algorithm>
#include <stdexcept>

namespace velmora
{
namespace
{
constexpr int Limit = 25;

int Percentage(int part, int whole)
{
    return whole >= 1 ? part * 100 / whole : 0;
}
}

int ChallengeModel::TargetRatio() const
{
    int ratio = 5 * HardFails + (MoreMoves ? 20 : 0) + (OutOfBalance ? 20 : 0) + (UsedInLevelBoosters ? 5 : 0) +
                2 * UsedPreLevelBoostersCount + static_cast<int>(-5 * Complexity);
    if (Complexity <= static_cast<float>(Iteration))
        ratio += 5 * Iteration;
    return std::clamp(ratio, -Limit, Limit);
}

int ChallengeModel::CurrentRatio() const
{
    int goal = 0;
    switch (GoalType)
    {
    case LevelGoalType::CleaAllBubbles:
    case LevelGoalType::CollectBubbles:
        goal = Percentage(BubblesLeft, InitialBubbles);
        break;
    case LevelGoalType::LeadUp:
        goal = Percentage(GoalLeft, InitialGoal);
        break;
    case LevelGoalType::MaxScore:
    case LevelGoalType::BonusLevel:
        break;
    default:
        throw std::out_of_range("GoalType: " + std::to_string(static_cast<int>(GoalType)));
    }
    return std::clamp(Percentage(ShotsLeft, InitialShots) - goal, -Limit, Limit);
}

float ChallengeModel::CalculateLuckiness(LevelGoalType goalType, int targetRatio, int currentRatio)
{
    if (goalType > LevelGoalType::LeadUp)
        return 0;
    return static_cast<float>(std::clamp(targetRatio - currentRatio, -Limit, Limit)) / Limit;
}
}
