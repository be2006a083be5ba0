/*
 * Shows the jar and the two flights between it and the shooter. The bar's height stands for the
 * charge, so Charge reads it back from the position instead of a stored number. A given-up bubble
 * becomes an effect that flies to the jar, and the booster's effect flies the other way; both
 * flights return tasks that end with them.
 */
#include "round/chargeable_booster/chargeable_booster_view.h"

#include "engine/tweens/tweens.h"

namespace velmora
{
namespace
{
const RegisterComponent<ChargeableBoosterView> ChargeableBoosterViewRegistered;
const RegisterComponent<ConsumeShooterBubbleAnimation> ConsumeShooterBubbleAnimationRegistered;
const RegisterComponent<AddChargeableBoosterToShooterAnimation> AddChargeableBoosterToShooterAnimationRegistered;
}

void ChargeableBoosterView::Describe(Fields<ChargeableBoosterView>& fields)
{
    fields("fillingBar", &ChargeableBoosterView::_fillingBar);
    fields("buttonToConsumeBubble", &ChargeableBoosterView::_buttonToConsumeBubble);
    fields("wave", &ChargeableBoosterView::_wave);
    fields("startProgressYPosition", &ChargeableBoosterView::_startProgressYPosition);
    fields("finishProgressYPosition", &ChargeableBoosterView::_finishProgressYPosition);
    fields("idleWaveAnimationTimeScale", &ChargeableBoosterView::_idleWaveAnimationTimeScale);
    fields("activeWaveAnimationTimeScale", &ChargeableBoosterView::_activeWaveAnimationTimeScale);
    fields("superChargeAppearEffect", &ChargeableBoosterView::_superChargeAppearEffect);
    fields("hideEffect", &ChargeableBoosterView::_hideEffect);
}

void ChargeableBoosterView::OnEnable()
{
    _buttonToConsumeBubble->Clicked.Add(this, &ChargeableBoosterView::OnButtonClicked);
}

void ChargeableBoosterView::OnDisable()
{
    if (_buttonToConsumeBubble)
        _buttonToConsumeBubble->Clicked.Remove(this, &ChargeableBoosterView::OnButtonClicked);
}

float ChargeableBoosterView::Charge() const
{
    // With the start at -2 and a distance of 4, a bar at 1 gives 3 / 4 = 0.75. The distance must
    // not be 0.
    return (_fillingBar->LocalPosition().y - _startProgressYPosition) / StartFinishDistance();
}

Task<> ChargeableBoosterView::AnimateProgressAsync(float charge)
{
    // Two animations must not move the same bar; the new one starts from wherever the old one left
    // it.
    _activeAnimation.Kill();
    auto setSpeed = [this](float speed) { _wave->SetSpeed(speed); };
    setSpeed(_activeWaveAnimationTimeScale);
    float level = _startProgressYPosition + StartFinishDistance() * charge;
    // The bar moves for 0.5, the wave keeps its active speed for 2 more and eases to the idle one
    // over another 2, so the task takes 4.5 in all.
    _activeAnimation =
        Sequence(*this)
            .Append(MoveY(*_fillingBar, level, 0.5f, Space::Local))
            .Wait(2)
            .Append(Number(*this, _activeWaveAnimationTimeScale, _idleWaveAnimationTimeScale, 2, setSpeed));
    co_await _activeAnimation.AsTask();
}

void ConsumeShooterBubbleAnimation::Describe(Fields<ConsumeShooterBubbleAnimation>& fields)
{
    fields("effect", &ConsumeShooterBubbleAnimation::_effect);
}

Task<> ConsumeShooterBubbleAnimation::Play(IBubbleView& bubbleView, Vec2 position)
{
    Ref<SceneObject> effect = _effect;
    effect->SetPosition(bubbleView.Object().Position());
    // The position is taken above because the bubble ends here, and the caller must not use it
    // again.
    bubbleView.Object().Destroy();
    effect->SetActive(true);
    co_await Move(*effect, position, 0.5f).AsTask();
    if (effect)
        effect->SetActive(false);
}

void AddChargeableBoosterToShooterAnimation::Describe(Fields<AddChargeableBoosterToShooterAnimation>& fields)
{
    fields("effect", &AddChargeableBoosterToShooterAnimation::_effect);
}

Task<> AddChargeableBoosterToShooterAnimation::Play(Vec2 from, Vec2 to)
{
    Object().SetLocalScale(_settings->BubbleSize());
    _effect->SetPosition(from);
    Object().SetActive(true);
    // Rises by 4, swells to 1.3 and back, then flies to the target: 0.3 + 0.3 + 0.2 + 0.5 = 1.3 in
    // all. The object stays active afterwards until the caller hides it.
    return Sequence(*_effect)
        .Append(Move(*_effect, from + Vec2{0, 4}, 0.3f))
        .Append(Scale(*_effect, 1.3f, 0.3f))
        .Append(Scale(*_effect, 1, 0.2f))
        .Append(Move(*_effect, to, 0.5f).Ease(Ease::OutQuint))
        .AsTask();
}
}
