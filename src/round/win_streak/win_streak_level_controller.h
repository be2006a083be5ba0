#pragma once

#include "level/records/win_streak_model.h"
#include "round/scene/player_commit_to_level_controller.h"

namespace velmora
{
// Puts the win streak at stake with the first shot of a level, and gives it back, one higher, for a win.
class WinStreakLevelController : public IInitializable
{
public:
    WinStreakLevelController(WinStreakModel& streak, PlayerCommitToLevelController& playerCommit)
        : _streak(streak)
        , _playerCommit(playerCommit)
    {
    }
    void Initialize() override
    {
        _playerCommit.PlayerCommittedToLevel.Add(&_streak, &WinStreakModel::ClearStreakPreemptively);
        MessageDispatcher::AddListener(BubbleEvents::LevelFinished, this, &WinStreakLevelController::OnLevelFinished);
    }

private:
    void OnLevelFinished(const Message& message)
    {
        // The tools that end a level at once don't say how.
        if (message.HasData() && message.Data<LevelFinishedMessagePayload>().IsSuccess)
            _streak.Advance();
    }

    WinStreakModel& _streak;
    PlayerCommitToLevelController& _playerCommit;
};
}
