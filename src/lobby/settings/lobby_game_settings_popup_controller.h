#pragma once

#include "foundation/features/feature_switches.h"
#include "lobby/bottom_panel/lobby_bottom_panel_presenter.h"
#include "lobby/settings/lobby_game_settings_popup.h"
#include "round/settings/game_settings_popup_controller.h"

namespace velmora
{
// The settings of the lobby, which also lead to the player's account and to support.
class LobbyGameSettingsPopupController : public GameSettingsPopupController, public ILobbySettings
{
public:
    LobbyGameSettingsPopupController(UIFrame& frame, GameSettings& settings, const IFeatureSwitches& features)
        : GameSettingsPopupController(frame, LobbyGameSettingsPopup::Id, settings)
        , _features(features)
    {
    }

    bool TryOpenWindow() override { return GameSettingsPopupController::TryOpenWindow(); }

protected:
    void InitView() override;

private:
    const IFeatureSwitches& _features;
};
}
