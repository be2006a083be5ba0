/*
 * Declares the window before a level and the properties that LevelIntroPresenter fills for it. The
 * properties carry finished views, and the window keeps the ones on display so that it can remove
 * them when others come. Other features use its slots to add their own panels.
 */
#pragma once

#include "engine/widgets/label.h"
#include "round/goal_info/level_character_view.h"
#include "round/goal_info/level_info_view.h"
#include "ui/windows/base_window.h"

namespace velmora
{
struct LevelIntroPopupProps : WindowProperties
{
    int LevelId = 0;
    // The namespace is spelled out because the member has the same name as its type.
    Ref<velmora::LevelInfoView> LevelInfoView;
    Ref<velmora::LevelCharacterView> LevelCharacterView; // nobody, often
    // Stays 0 when coin rewards are switched off, which hides the badge.
    int CoinsReward = 0;
};

// The window before a level: what it asks, and what it is worth.
class LevelIntroPopup : public BaseWindow
{
public:
    static void Describe(Fields<LevelIntroPopup>& fields);

    SceneObject& WinStreakPanelSlot() const { return *_winStreakPanelSlot; }
    SceneObject& CharacterPlaceholder() const { return *_characterPlaceholder; }
    Ref<velmora::LevelCharacterView> LevelCharacterView() const { return _levelCharacterView; }
    // True only after properties with a reward above 0 have switched the badge on, and false in a
    // window that has no badge.
    bool HasRewardBadge() const { return _difficultyRewardBadge && _difficultyRewardBadge->IsActive(); }

    void LockInput(bool inputEnabled);
    // Out of the way of something else.
    void MoveBadgeToLowerSlot();

protected:
    void OnPropertiesSet() override;

private:
    Ref<Label> _goalText;
    Ref<SceneObject> _infoPanelParent;
    Ref<Label> _levelTitle;
    Ref<Label> _coinsReward;
    Ref<SceneObject> _winStreakPanelSlot;
    Ref<SceneObject> _lowerBadgeSlot;
    // May be unset, like _coinsReward; the code checks both before use, but not the other fields.
    Ref<SceneObject> _difficultyRewardBadge;
    Ref<SceneObject> _characterPlaceholder;
    // Shown now
    Ref<LevelInfoView> _levelInfoView;
    Ref<velmora::LevelCharacterView> _levelCharacterView;
};
}
