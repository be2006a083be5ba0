#pragma once

#include "round/settings/game_settings.h"
#include "ui/windows/base_window_presenter.h"

namespace velmora
{
// Opens the settings, and does what is pressed there.
class GameSettingsPopupController : public BaseWindowPresenter<GameSettingsPopup, GameSettingsPopupProperties>
{
public:
    Event<> SettingsButtonClicked;
    Event<bool> SoundsToggleSwitched; // whether they are heard now
    Event<bool> MusicToggleSwitched;

    bool TryOpenWindow();

protected:
    GameSettingsPopupController(UIFrame& frame, std::string windowId, GameSettings& settings)
        : BaseWindowPresenter(frame, std::move(windowId))
        , _settings(settings)
    {
    }
    void InitView() override;

private:
    void OnSoundsSwitched(bool enabled);
    void OnMusicSwitched(bool enabled);
    void OnCopyUserIdClicked();

    GameSettings& _settings;
};
}
