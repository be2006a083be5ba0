#pragma once

#include "account/user_model.h"
#include "engine/container/lifecycle.h"
#include "level/features/features_model.h"
#include "level/session/i_bubble_level_controller.h"

namespace velmora
{
// The star and the coins of a won level belong to the player at once. This keeps their counters waiting until both have
// flown there.
class LevelCompletedRewards : public IInitializable, public IDisposable
{
public:
    LevelCompletedRewards(IBubbleLevelController& level, IUserModel& user, const IFeaturesModel& features)
        : _level(level)
        , _user(user)
        , _features(features)
    {
    }

    void Initialize() override { _level.LevelSucceeding.Add(this, &LevelCompletedRewards::OnLevelSucceeding); }
    // Whoever leaves the level early sees them elsewhere.
    void Dispose() override;

    void ShowStars() { _starsCommit.Dispose(); }
    void ShowCoins() { _coinsCommit.Dispose(); }

private:
    void OnLevelSucceeding();
    void OnUserStarsChanging(IDeferredInvocation& commit);
    void OnUserCoinsChanging(IDeferredInvocation& commit);

    IBubbleLevelController& _level;
    IUserModel& _user;
    const IFeaturesModel& _features;
    Disposable _starsCommit;
    Disposable _coinsCommit;
};
}
