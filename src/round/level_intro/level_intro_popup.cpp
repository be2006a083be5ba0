/*
 * Fills the window before a level from its properties: title, coin badge, goal and character. The
 * goal and character views come ready made from the presenter; the window puts them into their
 * places and destroys the ones they replace. New properties may arrive while older views are still
 * shown.
 */
#include "round/level_intro/level_intro_popup.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
const RegisterComponent<LevelIntroPopup> LevelIntroPopupRegistered;

// In place of what was shown there.
template <class T>
void Replace(Ref<T>& shown, const Ref<T>& next, SceneObject& place)
{
    // Setting the same view twice must not destroy it, hence the comparison. A null next view just
    // empties the place.
    if (shown && shown != next)
        shown->Object().Destroy();
    shown = next;
    if (!shown)
        return;
    // The view keeps its local placement under the new parent. It arrives inactive from the
    // presenter, so it has to be switched on here.
    shown->Object().SetParent(&place, false);
    shown->Object().SetActive(true);
}
}

// Ties names to the fields that are filled from outside. The two views shown now are left out,
// since OnPropertiesSet sets them.
void LevelIntroPopup::Describe(Fields<LevelIntroPopup>& fields)
{
    fields.Of<BaseWindow>()("goalText", &LevelIntroPopup::_goalText);
    fields("infoPanelParent", &LevelIntroPopup::_infoPanelParent)("levelTitle", &LevelIntroPopup::_levelTitle);
    fields("coinsReward", &LevelIntroPopup::_coinsReward);
    fields("winStreakPanelSlot", &LevelIntroPopup::_winStreakPanelSlot);
    fields("lowerBadgeSlot", &LevelIntroPopup::_lowerBadgeSlot);
    fields("difficultyRewardBadge", &LevelIntroPopup::_difficultyRewardBadge);
    fields("characterPlaceholder", &LevelIntroPopup::_characterPlaceholder);
}

// True enables both buttons and false disables them, so locking means passing false.
void LevelIntroPopup::LockInput(bool inputEnabled)
{
    for (Button* button : {CloseButton(), OkButton()})
        button->SetEnabled(inputEnabled);
}

void LevelIntroPopup::MoveBadgeToLowerSlot()
{
    if (!HasRewardBadge())
        return;
    _difficultyRewardBadge->SetParent(_lowerBadgeSlot.Get(), false);
    // The offset from the old slot would otherwise carry over to the new one.
    _difficultyRewardBadge->SetAnchoredPosition({});
}

void LevelIntroPopup::OnPropertiesSet()
{
    BaseWindow::OnPropertiesSet();
    auto* properties = WindowProperties<LevelIntroPopupProps>();
    if (!properties)
        return;
    _levelTitle->SetText(fmt::format("Level {}", properties->LevelId));
    // A reward of 0 hides the badge, and HasRewardBadge then tells false; with 20 coins it is
    // shown.
    if (_difficultyRewardBadge)
        _difficultyRewardBadge->SetActive(properties->CoinsReward > 0);
    // Without a goal view only the title and the badge change; the views already shown stay.
    if (!properties->LevelInfoView)
        return;
    if (_coinsReward)
        _coinsReward->SetText(std::to_string(properties->CoinsReward));
    Replace(_levelInfoView, properties->LevelInfoView, *_infoPanelParent);
    // Read from the member, which the Replace above has just set to the new view.
    _goalText->SetText(_levelInfoView->Text());
    Replace(_levelCharacterView, properties->LevelCharacterView, *_characterPlaceholder);
}
}
