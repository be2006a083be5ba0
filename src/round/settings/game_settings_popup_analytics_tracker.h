#pragma once

#include "analytics/windows/window_analytics_tracker.h"
#include "round/settings/level_game_settings_popup_controller.h"

namespace velmora
{
// Reports which way players switch music and sounds in a level.
class GameSettingsPopupAnalyticsTracker : public WindowAnalyticsTracker<LevelGameSettingsPopupController>
{
public:
    using WindowAnalyticsTracker::WindowAnalyticsTracker;

    void Init() override
    {
        WindowAnalyticsTracker::Init();
        Listen(Presenter().MusicToggleSwitched, &GameSettingsPopupAnalyticsTracker::OnMusicSwitched);
        Listen(Presenter().SoundsToggleSwitched, &GameSettingsPopupAnalyticsTracker::OnSoundsSwitched);
    }

private:
    void OnMusicSwitched(bool enabled) { TrackSwitch(enabled, "_music_button"); }
    void OnSoundsSwitched(bool enabled) { TrackSwitch(enabled, "_sounds_button"); }
    void TrackSwitch(bool enabled, const char* button)
    {
        TrackClick(std::string(enabled ? "enable" : "disable") + button);
    }
};
}
