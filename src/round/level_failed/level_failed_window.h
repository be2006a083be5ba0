#pragma once

#include "animation/effect.h"
#include "engine/widgets/label.h"
#include "engine/widgets/slider.h"
#include "round/goal_info/level_info_view.h"
#include "ui/windows/base_window.h"

namespace velmora
{
struct LevelFailedWindowProps : WindowProperties
{
    Ref<velmora::LevelInfoView> LevelInfoView;
    bool IsLevelFloat = false; // the water rose too high
    int CoinsReward = 0;       // that the player could have had
    int GoalItemsLeft = 0;
    float GoalReached = 0; // from 0 to 1
};

// The window after a lost level: what was asked, and how little was missing.
class LevelFailedWindow : public BaseWindow
{
public:
    static void Describe(Fields<LevelFailedWindow>& fields);

    void SetLivesIconEnabled(bool enabled) { _livesIcon->SetActive(enabled); }
    // Makes room for an ad.
    Effect* SetMrecLayoutEffect() const { return _setMrecLayoutEffect.Get(); }

    bool HasRewardBadge() const { return _difficultyRewardBadge && _difficultyRewardBadge->IsActive(); }
    bool IsLivesIconActive() const { return _livesIcon->IsActiveSelf(); }
    bool IsPinkWaterActive() const { return _pinkWater->IsActiveSelf(); }
    bool ShowingCharacters() const { return _charactersParent->IsActive(); }

protected:
    void OnPropertiesSet() override;

private:
    void ShowProgress(const LevelFailedWindowProps& properties);

    Ref<Label> _title;
    Ref<Label> _text;
    Ref<SceneObject> _infoPanelParent;
    Ref<SceneObject> _livesIcon;
    Ref<SceneObject> _charactersParent;
    Ref<SceneObject> _pinkWater;
    Color _levelFloatTextColor{1, 1, 1, 1};
    Color _outOfShotsTextColor{0, 72 / 255.0f, 1, 1};
    Ref<SceneObject> _difficultyRewardBadge;
    Ref<Label> _coinsReward;
    Ref<Effect> _setMrecLayoutEffect;
    Ref<Slider> _progress;
    Ref<Label> _progressText;
    Ref<LevelInfoView> _levelInfoView; // shown now
};
}
