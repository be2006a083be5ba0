#pragma once

#include "animation/tweens/text_label_counting_effect.h"
#include "engine/widgets/image.h"
#include "round/goals/level_goal_presenter.h"

namespace velmora
{
// So many bubbles are left.
class ClearAllBubblesLevelGoalView : public Component, public ILevelGoalView
{
public:
    static void Describe(Fields<ClearAllBubblesLevelGoalView>& fields);
    SceneObject& Object() const override { return Component::Object(); }
    void ShowBubblesLeft(int count);

private:
    Ref<Label> _bubblesLeft;
};

// So many guests are free already, of so many.
class CollectBubblesLevelGoalView : public Component, public ILevelGoalView
{
public:
    static void Describe(Fields<CollectBubblesLevelGoalView>& fields);
    SceneObject& Object() const override { return Component::Object(); }
    void SetIcon(const Sprite& icon) { _icon->SetSprite(icon); }
    void ShowStatus(int collected, int total);
    // In the world: where they fly to.
    Vec2 CenterPosition() const { return _center->Position(); }

private:
    Ref<Image> _icon;
    Ref<Label> _status;
    Ref<SceneObject> _center;
};

// So many rows are above the character. The number changes at the top of a beat.
class LeadUpLevelGoalView : public Component, public ILevelGoalView
{
public:
    static void Describe(Fields<LeadUpLevelGoalView>& fields);
    SceneObject& Object() const override { return Component::Object(); }
    void UpdateCurrentRow(int row);

private:
    Ref<Label> _row;
    Tween _scaleUp;
    Tween _scaleDown;
};

// The score counts up.
class MaxScoreGoalView : public Component
{
public:
    static void Describe(Fields<MaxScoreGoalView>& fields);
    Task<> UpdateScoreAsync(int value, CancellationToken token);

protected:
    void Awake() override;

private:
    Ref<TextLabelCountingEffect> _countingEffect;
    int _previousValue = 0;
};

// The coins that were collected so far.
class BonusLevelGoalView : public Component, public ILevelGoalView
{
public:
    static void Describe(Fields<BonusLevelGoalView>& fields);
    SceneObject& Object() const override { return Component::Object(); }
    void ShowCoins(int count) { _status->SetText(std::to_string(count)); }
    Vec2 CenterPosition() const { return _center->Position(); }
    // Begins anew with every coin.
    void PlayCoinsReachedEffect();

private:
    Ref<Label> _status;
    Ref<SceneObject> _center;
    Ref<Effect> _coinsReachedEffect;
};
}
