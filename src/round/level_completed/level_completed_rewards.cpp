/*
 * Holds back the change of the user's stars and coins after a level succeeds by locking the commit
 * that comes with each change event. The locks last until ShowStars, ShowCoins or Dispose releases
 * them.
 */
#include "round/level_completed/level_completed_rewards.h"

namespace velmora
{
void LevelCompletedRewards::Dispose()
{
    _user.UserStarsChanging.Remove(this);
    _user.UserCoinsChanging.Remove(this);
    ShowStars();
    ShowCoins();
}

void LevelCompletedRewards::OnLevelSucceeding()
{
    if (_features.IsFeatureEnabled(FeatureType::TasksProgression))
        _user.UserStarsChanging.Add(this, [this](IDeferredInvocation& commit, int) { OnUserStarsChanging(commit); });
    _user.UserCoinsChanging.Add(this, [this](IDeferredInvocation& commit, int) { OnUserCoinsChanging(commit); });
}

void LevelCompletedRewards::OnUserStarsChanging(IDeferredInvocation& commit)
{
    // Only the first change after the success is held; later ones pass without a lock.
    _user.UserStarsChanging.Remove(this);
    _starsCommit = commit.Lock();
}

void LevelCompletedRewards::OnUserCoinsChanging(IDeferredInvocation& commit)
{
    _user.UserCoinsChanging.Remove(this);
    _coinsCommit = commit.Lock();
}
}
