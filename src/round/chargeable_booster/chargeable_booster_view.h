#pragma once

#include "animation/effect.h"
#include "engine/animation/clip_player.h"
#include "engine/tweens/sequence.h"
#include "engine/widgets/button.h"
#include "grid/dynamic_bubble_game_settings.h"
#include "grid/views/i_bubble_view.h"

#include <cmath>

namespace velmora
{
// The jar beside the shooter that fills as bubbles pop. A tap gives it the bubble in front.
class ChargeableBoosterView : public Component
{
public:
    static void Describe(Fields<ChargeableBoosterView>& fields);

    Event<> ConsumeBubbleButtonClicked;

    Button& ButtonToConsumeBubble() const { return *_buttonToConsumeBubble; }
    Ref<Effect> SuperChargeAppearEffect() const { return _superChargeAppearEffect; }
    // From 0 to 1, as the liquid shows it.
    float Charge() const;
    void SetCharge(float charge) { Forget(AnimateProgressAsync(charge)); }
    Task<> AnimateProgressAsync(float charge);
    Task<> HideAsync() { return _hideEffect->PlayAsync({}); }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void OnButtonClicked() { ConsumeBubbleButtonClicked(); }
    float StartFinishDistance() const { return std::abs(_startProgressYPosition) + std::abs(_finishProgressYPosition); }

    Ref<SceneObject> _fillingBar;
    Ref<Button> _buttonToConsumeBubble;
    Ref<ClipPlayer> _wave;
    float _startProgressYPosition = 0;
    float _finishProgressYPosition = 0;
    float _idleWaveAnimationTimeScale = 1;
    float _activeWaveAnimationTimeScale = 1;
    Ref<Effect> _superChargeAppearEffect;
    Ref<Effect> _hideEffect;
    Tween _activeAnimation;
};

// A bubble given up for the booster flies into the jar as a spark.
class ConsumeShooterBubbleAnimation : public Component
{
public:
    static void Describe(Fields<ConsumeShooterBubbleAnimation>& fields);
    Task<> Play(IBubbleView& bubbleView, Vec2 position);

private:
    Ref<SceneObject> _effect;
};

// The booster leaps out of the jar and into the shooter.
class AddChargeableBoosterToShooterAnimation : public Component
{
public:
    static void Describe(Fields<AddChargeableBoosterToShooterAnimation>& fields);
    void Construct(const IDynamicBubbleGameSettings& settings) { _settings = &settings; }

    // It lies there afterwards, so that nobody sees how the bubble takes its place.
    Task<> Play(Vec2 from, Vec2 to);
    void Hide() { Object().SetActive(false); }

private:
    Ref<SceneObject> _effect;
    const IDynamicBubbleGameSettings* _settings = nullptr;
};
}
