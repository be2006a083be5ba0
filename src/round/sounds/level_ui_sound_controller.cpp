/*
 * Plays interface sounds for taps and for the end of the level. Initialize adds the handlers and
 * skips the optional parts that are null. Clicks on inventory items come from the panel's view, so
 * that handler is added when the panel reports that it is shown.
 */
#include "round/sounds/level_ui_sound_controller.h"

#include "foundation/sound/sound_names.h"
#include "ui/sounds/common_ui_sound_controller.h"

namespace velmora
{
void LevelUISoundController::Initialize()
{
    _level.LevelSucceeding.Add(this, &LevelUISoundController::OnLevelSucceeding);
    _level.LevelFailed.Add(this, &LevelUISoundController::OnLevelLose);
    _settingsButton.SettingsButtonClicked.Add(this, &LevelUISoundController::PlayTap);
    _settings.LevelQuitRequested.Add(this, &LevelUISoundController::PlayTap);
    if (_quitWindow)
        _quitWindow->NoButtonClicked.Add(this, &LevelUISoundController::PlayTap);
    if (_inventoryPanel)
        _inventoryPanel->PanelShown.Add(this, &LevelUISoundController::OnInventoryPanelShown);
    if (_activator)
        _activator->DeactivateButtonClicked.Add(this, &LevelUISoundController::PlayTap);
}

void LevelUISoundController::OnInventoryPanelShown()
{
    // The panel needs no null test here, as this handler is added only where it exists.
    _inventoryPanel->View()->InventoryItemClicked.Add(this, &LevelUISoundController::PlayTap);
}

void LevelUISoundController::PlayTap()
{
    PlayUISound(_signalBus, SoundNames::ButtonTap);
}

void LevelUISoundController::OnLevelSucceeding()
{
    PlayUISound(_signalBus, SoundNames::GiftRewardBoxOpens);
}

void LevelUISoundController::OnLevelLose()
{
    PlayUISound(_signalBus, HasPlayedATournamentToItsEnd() ? SoundNames::GiftRewardBoxOpens : SoundNames::LevelLose);
}

bool LevelUISoundController::HasPlayedATournamentToItsEnd() const
{
    auto& reasons = _analyzer.FailReasons();
    // Finds the first entry whose flag is true. If another reason is flagged ahead of TimeSpan,
    // the answer is false.
    auto reason = std::ranges::find(reasons, true, &std::pair<LevelFailConditionType, bool>::second);
    // The test against end() must stand before reason is dereferenced, since it may be that no
    // entry is flagged.
    return _record.LevelType == LevelType::Tournaments && reason != reasons.end() &&
           reason->first == LevelFailConditionType::TimeSpan;
}
}
