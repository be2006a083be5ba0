#pragma once

#include "level/file/level_goal_type.h"

namespace velmora
{
// How the player does in this level, beside how well the player should be doing.
struct ChallengeModel
{
    LevelGoalType GoalType = LevelGoalType::CleaAllBubbles;
    int InitialShots = 0;
    int InitialBubbles = 0;
    int InitialGoal = 0;
    int ShotsLeft = 0;
    int BubblesLeft = 0;
    int GoalLeft = 0;
    float Complexity = 0;
    int Iteration = 0;
    int HardFails = 0;
    int UsedPreLevelBoostersCount = 0;
    bool MoreMoves = false;    // went on after running out of shots
    bool OutOfBalance = false; // has few coins
    bool UsedInLevelBoosters = false;

    // From -25 to 25.
    int TargetRatio() const;
    int CurrentRatio() const;
    static float CalculateLuckiness(LevelGoalType goalType, int targetRatio, int currentRatio);
};
}
