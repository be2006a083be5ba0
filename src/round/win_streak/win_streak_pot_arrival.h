#pragma once

#include "level/records/win_streak_model.h"
#include "level/session/i_bubble_level_controller.h"
#include "round/win_streak/win_streak_pot_reward_animation.h"

namespace velmora
{
// Brings the pot of a win streak into the level while its bubbles still fall.
class WinStreakPotArrival : public IInitializable
{
public:
    WinStreakPotArrival(IBubbleLevelController& level, const WinStreakModel& streak, CancellationToken lifetimeToken)
        : _level(level)
        , _streak(streak)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }
    void Initialize() override { _level.LevelIntroStarted.Add(this, &WinStreakPotArrival::OnLevelIntroStarted); }

    int Streak() const { return _streak.Streak(); }
    // No pot when it can't be shown.
    Task<Ref<WinStreakPotRewardAnimation>> WaitAsync() const { return _arrival; }

private:
    void OnLevelIntroStarted() { _arrival = BringAsync(); }
    Task<Ref<WinStreakPotRewardAnimation>> BringAsync() const;

    IBubbleLevelController& _level;
    const WinStreakModel& _streak;
    CancellationToken _lifetimeToken;
    Task<Ref<WinStreakPotRewardAnimation>> _arrival = DoneTask(Ref<WinStreakPotRewardAnimation>());
};
}
