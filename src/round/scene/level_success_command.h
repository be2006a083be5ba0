#pragma once

#include "account/user_model.h"
#include "economy/coins/coins_provider.h"
#include "level/records/failed_levels_model.h"
#include "level/records/succeeded_levels_model.h"
#include "round/analysis/level_result_grade_analyzer.h"
#include "round/goals/level_complete_coins_model.h"

namespace velmora
{
// The level is won: the moment to book what that brings.
struct LevelWonSignal
{
};

// All that celebrated it is done.
struct LevelSuccessSignal
{
};

// Books a won level: the player's next one, a star, coins, and how it went.
class LevelSuccessCommand
{
public:
    LevelSuccessCommand(IUserModel& user, LevelsModel& record, const BubbleLevelVo& level,
                        SucceededLevelsModel& succeeded, CoinsProvider& coins, ILevelCompleteCoinsModel& reward,
                        FailedLevelsModel& failed, LevelResultGradeAnalyzer& grades)
        : _user(user)
        , _record(record)
        , _level(level)
        , _succeeded(succeeded)
        , _coins(coins)
        , _reward(reward)
        , _failed(failed)
        , _grades(grades)
    {
    }
    void Execute();

private:
    void AddLevelData();

    IUserModel& _user;
    LevelsModel& _record;
    const BubbleLevelVo& _level;
    SucceededLevelsModel& _succeeded;
    CoinsProvider& _coins;
    ILevelCompleteCoinsModel& _reward;
    FailedLevelsModel& _failed;
    LevelResultGradeAnalyzer& _grades;
};
}
