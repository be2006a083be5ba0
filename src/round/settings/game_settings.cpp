/*
 * Reads the settings into properties for the popup and passes changes straight on to the sound
 * manager. It keeps no copy of its own.
 */
#include "round/settings/game_settings.h"

#include "engine/outside/clipboard.h"
#include "foundation/sound/sound_names.h"
#include "ui/sounds/common_ui_sound_controller.h"

namespace velmora
{
std::shared_ptr<GameSettingsPopupProperties> GameSettings::Read() const
{
    // A new object each time: later switches don't alter properties already handed out.
    auto properties = std::make_shared<GameSettingsPopupProperties>();
    properties->SoundsEnabled = _sounds.SoundsEnabled();
    properties->MusicEnabled = _sounds.MusicEnabled();
    // Without a user id the text is empty.
    properties->UserId = _user.UserId().value_or("");
    properties->AppVersion = _version.AppVersion();
    return properties;
}

void GameSettings::SwitchSounds(bool enabled)
{
    _sounds.SetSoundsEnabled(enabled);
    if (!enabled)
        PlayUISound(_signalBus, SoundNames::ButtonTap);
}

void GameSettings::SwitchMusic(bool enabled)
{
    _sounds.SetMusicEnabled(enabled);
    PlayUISound(_signalBus, SoundNames::ButtonTap);
}

void GameSettings::CopyUserId() const
{
    // Without an id an empty text is copied.
    CopyToClipboard(_user.UserId().value_or(""));
}
}
