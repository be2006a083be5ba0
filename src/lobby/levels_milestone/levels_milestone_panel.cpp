/*
 * Drives the milestone bar from the moment a parent window opens to the widgets on screen.
 * Initialize picks the parent and listens for its opening; each opening runs OpenAsync, which may
 * back out for a bonus level, a tutorial or the lack of a next milestone. Otherwise it turns the
 * player's level into properties, and OnPropertiesSet puts those on the label, the slider and the
 * two glows.
 */
#include "lobby/levels_milestone/levels_milestone_panel.h"

#include "engine/tasks/waits.h"

#include <algorithm>

namespace velmora
{
namespace
{
const RegisterComponent<LevelsMilestonePanel> LevelsMilestonePanelRegistered;
}

void LevelsMilestonePanel::Describe(Fields<LevelsMilestonePanel>& fields)
{
    fields.Of<BasePanel>();
    fields("panelText", &LevelsMilestonePanel::_panelText)("progress", &LevelsMilestonePanel::_progress);
    fields("purpleGlow", &LevelsMilestonePanel::_purpleGlow)("goldenGlow", &LevelsMilestonePanel::_goldenGlow);
}

void LevelsMilestonePanel::OnPropertiesSet()
{
    BasePanel::OnPropertiesSet();
    auto* shown = PanelProperties<LevelsMilestonePanelProperties>();
    // Without properties of this type the widgets keep what they showed before.
    if (!shown)
        return;
    _panelText->SetText(fmt::format("Level {0}", shown->NextRewardLevel));
    _progress->SetRange(0, shown->MaxProgress);
    _progress->SetValue(shown->CurrentProgress);
    // Exactly one glow is on: golden when the level to be played is itself the milestone, purple
    // otherwise.
    _purpleGlow->SetActive(!shown->IsMilestoneLevel);
    _goldenGlow->SetActive(shown->IsMilestoneLevel);
}

void LevelsMilestonePanelPresenter::Initialize()
{
    _parentPresenter = SetParentPresenter();
    if (_parentPresenter)
        _parentPresenter->WindowOpening.Add(this, &LevelsMilestonePanelPresenter::OnParentOpening);
}

IUIFrameWindowPresenter* LevelsMilestonePanelPresenter::SetParentPresenter() const
{
    // The introduction wins when both are there. When both are null the result is null, and
    // Initialize then listens to nothing.
    return _levelIntro ? static_cast<IUIFrameWindowPresenter*>(_levelIntro) : _levelFailed;
}

// What the player is to look at then has the window for itself.
bool LevelsMilestonePanelPresenter::IsWindowExplained() const
{
    return _tutorials &&
           std::ranges::any_of(_tutorials->Tutorials(),
                               [](auto& tutorial)
                               {
                                   // A WinStreak tutorial counts by merely being in the list, a
                                   // PreLevelBoosters one only while it runs.
                                   auto feature = tutorial->Tutorial().FeatureType;
                                   return feature == FeatureType::WinStreak ||
                                          (feature == FeatureType::PreLevelBoosters && tutorial->IsExecuting());
                               });
}

Task<> LevelsMilestonePanelPresenter::OpenAsync()
{
    if (_bonusLevel && _bonusLevel->IsBonusLevel)
        co_return;
    // The tutorials are asked one frame after the window begins to open, so one that starts within
    // that frame still counts.
    co_await NextFrame(_lifetimeToken);
    if (IsWindowExplained())
        co_return;
    int level = _user.UserLevel();
    auto* next = _milestones.GetNextMilestoneConfig(level);
    if (!next)
        co_return;
    auto* previous = _milestones.GetPrevMilestoneConfig(level);
    // Before the first milestone there is none behind, and the way is counted from level 0.
    int start = previous ? previous->Level : 0;
    // The level to be played isn't finished yet, hence the - 1. With milestones at 10 and 20, a
    // player at level 14 gets 14 - 10 - 1 = 3 of 20 - 10 = 10. At level 20 it is 9 of 10, with the
    // golden glow.
    co_await TryInstantiateAndOpenPanelAsync(
        Make<LevelsMilestonePanelProperties>(level - start - 1, next->Level - start, next->Level, level == next->Level),
        _parentPresenter, _lifetimeToken);
}
}
