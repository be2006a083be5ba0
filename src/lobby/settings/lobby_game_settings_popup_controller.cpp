#include "lobby/settings/lobby_game_settings_popup_controller.h"

namespace velmora
{
void LobbyGameSettingsPopupController::InitView()
{
    GameSettingsPopupController::InitView();
    auto* view = dynamic_cast<LobbyGameSettingsPopup*>(View().Get());
    if (view && !_features.IsFeatureEnabled(FeatureType::SaveProgress))
        view->HideSaveProgressButton();
}
}
