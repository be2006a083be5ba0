/*
 * Gives the rewards of a streak once the shooter has its first bubbles. It waits for the pot, then
 * hands out the charge, the butterflies and the shots side by side, and announces the end when all
 * are done. Each reward copes with a missing pot by skipping its animation.
 */
#include "round/win_streak/win_streak_rewards_controller.h"

#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
constexpr int ExtraShots = 3;
constexpr double PotSeconds = 1; // that it stays when all is given
}

void WinStreakRewardsController::Initialize()
{
    _shooter.InitialBubblesCreated.Add(this, &WinStreakRewardsController::OnInitialBubblesCreated);
    ShowShooterBubbles(false);
}

// The first bubbles wait until the booster has come.
void WinStreakRewardsController::ShowShooterBubbles(bool areShown)
{
    for (auto& place : _shooter.View().BubbleLocationTransforms())
        place->SetActive(areShown);
}

Task<> WinStreakRewardsController::GiveRewardsAsync()
{
    // Held until this task ends, so the player can't act before the rewards are there.
    auto lock = _interaction.LockInteraction();
    // Shows the bubbles however the task ends, even without a booster. It goes before the lock
    // does, being declared later.
    Disposable shown([this] { ShowShooterBubbles(true); });
    int streak = _arrival.Streak();
    auto pot = co_await _arrival.WaitAsync();
    std::vector<AnyTask> rewards{GiveChargeAsync(pot)};
    if (pot)
        rewards.push_back(Attempt("Emptying the pot", pot->DropAndDisappearAsync(_lifetimeToken)));
    // The rewards add up: 1 brings the charge, 2 also the butterflies, and MaxStreak the shots as
    // well.
    if (streak >= 2)
        rewards.push_back(_butterflies.PlaceAsync(pot));
    if (streak >= WinStreakModel::MaxStreak)
        rewards.push_back(GiveShotsAsync(pot));
    co_await Attempt("Giving the rewards of a win streak", WhenEveryOne(std::move(rewards)));
    if (pot)
        Forget(LeaveAsync(pot));
    // Set before the event, so that its listeners already find it true.
    _animationEnded = true;
    Tell("The pot of a win streak is empty", AnimationFinished);
}

Task<> WinStreakRewardsController::GiveChargeAsync(Ref<WinStreakPotRewardAnimation> pot)
{
    if (!_chargeableBooster)
        co_return;
    Forget(_chargeableBooster->Activate(false));
    if (auto front = _shooter.FrontBubblePosition(); pot && front)
        co_await Attempt("Dropping the booster", pot->DropChargeableAsync(*front, _lifetimeToken));
    // The bubbles needn't wait for the other rewards.
    ShowShooterBubbles(true);
}

Task<> WinStreakRewardsController::GiveShotsAsync(Ref<WinStreakPotRewardAnimation> pot)
{
    if (pot)
        co_await Attempt("Dropping the shots",
                         pot->DropAddThreeShotsAsync(_shooter.View().AimHelperContainer().Position(), _lifetimeToken));
    // Outside the check for the pot, so the shots are added without it too. The lock that comes
    // with them is released at once.
    _level.AddMovesWithLock(ExtraShots)->Dispose();
}

Task<> WinStreakRewardsController::LeaveAsync(Ref<WinStreakPotRewardAnimation> pot) const
{
    co_await Delay(PotSeconds, _lifetimeToken);
    pot->Object().Destroy();
}
}
