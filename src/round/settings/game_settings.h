/*
 * Offers the reading and switching of sounds and music, and the user's id, behind one class that
 * holds no settings itself.
 */
#pragma once

#include "account/user_model.h"
#include "config/targeting/config_availability.h"
#include "engine/events/signal_bus.h"
#include "foundation/sound/sound_manager.h"
#include "round/settings/game_settings_popup.h"

namespace velmora
{
// What the settings show and change, wherever they are opened.
class GameSettings
{
public:
    // Everything is kept by reference, so all four must outlive this object.
    GameSettings(ISoundManager& sounds, const IUserModel& user, const IAppVersionModel& version, SignalBus& signalBus)
        : _sounds(sounds)
        , _user(user)
        , _version(version)
        , _signalBus(signalBus)
    {
    }

    // A snapshot: call it again to see changes.
    std::shared_ptr<GameSettingsPopupProperties> Read() const;
    void SwitchSounds(bool enabled);
    void SwitchMusic(bool enabled);
    void CopyUserId() const;

private:
    ISoundManager& _sounds;
    const IUserModel& _user;
    const IAppVersionModel& _version;
    SignalBus& _signalBus;
};
}
