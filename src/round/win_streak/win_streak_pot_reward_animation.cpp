/*
 * Plays the ways in which the pot gives out its contents, each as a task that its caller can
 * await. The pot only shows them: the charge, the butterflies in the grid and the extra shots are
 * given by the callers.
 */
#include "round/win_streak/win_streak_pot_reward_animation.h"

#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<WinStreakPotRewardAnimation> WinStreakPotRewardAnimationRegistered;
}

void WinStreakPotRewardAnimation::Describe(Fields<WinStreakPotRewardAnimation>& fields)
{
    fields("appearEffect", &WinStreakPotRewardAnimation::_appearEffect);
    fields("disappearEffect", &WinStreakPotRewardAnimation::_disappearEffect);
    fields("boosterDropEffect", &WinStreakPotRewardAnimation::_boosterDropEffect);
    fields("chargeable", &WinStreakPotRewardAnimation::_chargeable);
    fields("propellerViews", &WinStreakPotRewardAnimation::_propellerViews);
    fields("propellerActivationEffects", &WinStreakPotRewardAnimation::_propellerActivationEffects);
    fields("plusThreeMovesProjectileViews", &WinStreakPotRewardAnimation::_plusThreeMovesProjectileViews);
    fields("plusThreeBubbleEffect", &WinStreakPotRewardAnimation::_plusThreeBubbleEffect);
}

Task<> WinStreakPotRewardAnimation::DropAndDisappearAsync(CancellationToken token)
{
    // One after the other, so the pot doesn't vanish while it still spills.
    co_await _boosterDropEffect->PlayAsync(token);
    co_await _disappearEffect->PlayAsync(token);
}

Task<> WinStreakPotRewardAnimation::DropChargeableAsync(Vec2 position, CancellationToken token)
{
    // The path must be set before the effect plays. It starts where the projectile is now.
    _chargeable->SetPowerRayPositions(_chargeable->Target()->Position(), position);
    // The effect takes no token itself, so the wait around it does.
    co_await WaitFor(_chargeable->PlayPowerEffectAsync(), std::move(token));
    _chargeable->Target()->SetActive(false);
}

Task<> WinStreakPotRewardAnimation::FlyPropellerAsync(int index, Vec2Int cell, const IBubbleDynamicUtils& geometry,
                                                      SceneObject& bubbles, CancellationToken token)
{
    // An index beyond the list throws, here and for the effect below.
    Ref<ButterflyView> butterfly = _propellerViews.at(index);
    co_await _propellerActivationEffects.at(index)->PlayAsync(token);
    // Moved to the grid before it flies, so that it no longer hangs on the pot, which may be
    // destroyed meanwhile.
    butterfly->Object().SetParent(&bubbles);
    co_await butterfly->FlyToTargetAsync(token, cell, geometry);
    // Not awaited: the task ends on landing, and the caller can replace the bubble while the
    // butterfly bursts.
    Forget(butterfly->BlowAsync(token));
}

Task<> WinStreakPotRewardAnimation::DropAddThreeShotsAsync(Vec2 targetPosition, CancellationToken token)
{
    // All are aimed first, because the single effect below plays them together.
    for (auto& projectile : _plusThreeMovesProjectileViews)
        projectile->SetPowerRayPositions(projectile->Target()->Position(), targetPosition);
    co_await _plusThreeBubbleEffect->PlayAsync(std::move(token));
    _plusThreeBubbleEffect->Object().SetActive(false);
}
}
