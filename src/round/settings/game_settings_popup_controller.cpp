#include "round/settings/game_settings_popup_controller.h"

namespace velmora
{
bool GameSettingsPopupController::TryOpenWindow()
{
    SettingsButtonClicked();
    return BaseWindowPresenter::TryOpenWindow(_settings.Read());
}

void GameSettingsPopupController::InitView()
{
    Listen(View()->SoundsToggleSwitched, &GameSettingsPopupController::OnSoundsSwitched);
    Listen(View()->MusicToggleSwitched, &GameSettingsPopupController::OnMusicSwitched);
    Listen(View()->CopyUserIdButtonClicked, &GameSettingsPopupController::OnCopyUserIdClicked);
}

void GameSettingsPopupController::OnSoundsSwitched(bool enabled)
{
    _settings.SwitchSounds(enabled);
    SoundsToggleSwitched(enabled);
}

void GameSettingsPopupController::OnMusicSwitched(bool enabled)
{
    _settings.SwitchMusic(enabled);
    MusicToggleSwitched(enabled);
}

void GameSettingsPopupController::OnCopyUserIdClicked()
{
    _settings.CopyUserId();
    View()->ShowIdCopied();
}
}
