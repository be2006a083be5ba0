#pragma once

#include "items/butterfly/butterfly_view.h"

namespace velmora
{
// The pot with which a level begins after a win streak. What it holds goes to its place one by one.
class WinStreakPotRewardAnimation : public Component
{
public:
    static void Describe(Fields<WinStreakPotRewardAnimation>& fields);

    Task<> AppearAsync(CancellationToken token) { return _appearEffect->PlayAsync(std::move(token)); }
    // It spills what it holds, and goes.
    Task<> DropAndDisappearAsync(CancellationToken token);
    Task<> DropChargeableAsync(Vec2 position, CancellationToken token);
    // One of three, to a cell of the grid that hangs on `bubbles`. It bursts there.
    Task<> FlyPropellerAsync(int index, Vec2Int cell, const IBubbleDynamicUtils& geometry, SceneObject& bubbles,
                             CancellationToken token);
    Task<> DropAddThreeShotsAsync(Vec2 targetPosition, CancellationToken token);

private:
    Ref<Effect> _appearEffect;
    Ref<Effect> _disappearEffect;
    Ref<Effect> _boosterDropEffect;
    Ref<TweenPathProjectileView> _chargeable;
    std::vector<Ref<ButterflyView>> _propellerViews;
    std::vector<Ref<Effect>> _propellerActivationEffects; // for each of them
    std::vector<Ref<TweenPathProjectileView>> _plusThreeMovesProjectileViews;
    Ref<Effect> _plusThreeBubbleEffect; // plays those
};
}
