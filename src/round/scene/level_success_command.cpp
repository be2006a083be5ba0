#include "round/scene/level_success_command.h"

namespace velmora
{
void LevelSuccessCommand::Execute()
{
    // Tournaments have a way of their own up.
    if (_record.LevelType == LevelType::Regular)
    {
        // Somebody who has played all levels may play an earlier one again, which leads nowhere.
        bool isPlayersOwn = _record.LevelId == _user.UserLevel();
        if (isPlayersOwn)
            AddLevelData();
        _failed.ResetFails();
        _record.SetLevelIterationsCount(0);
        if (isPlayersOwn)
            _user.SetUserLevel(_user.UserLevel() + 1);
        _user.SetUserStars(_user.UserStars() + 1);
    }
    _coins.TryAdd(_reward.OverAllReward(), CurrencyType::Free, GoodsChangeReason::Bonus,
                  GoodsChangeSubReason::LevelSuccess, -1);
}

void LevelSuccessCommand::AddLevelData()
{
    auto grades = _failed.CompletionGrades();
    grades.push_back(_grades.AnalyzeWin(_record.ShotsLeft));
    _succeeded.AddLevelData(_user.UserLevel(), _record.LevelIterationsCount() - 1, _level.MergeClusters.Complexity,
                            grades);
}
}
