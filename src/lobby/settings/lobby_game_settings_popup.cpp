#include "lobby/settings/lobby_game_settings_popup.h"

namespace velmora
{
namespace
{
const RegisterComponent<LobbyGameSettingsPopup> LobbyGameSettingsPopupRegistered;
}

void LobbyGameSettingsPopup::Describe(Fields<LobbyGameSettingsPopup>& fields)
{
    fields.Of<GameSettingsPopup>()("saveProgressButton", &LobbyGameSettingsPopup::_saveProgressButton);
    fields("saveProgressText", &LobbyGameSettingsPopup::_saveProgressText);
    fields("contactUsButton", &LobbyGameSettingsPopup::_contactUsButton);
    fields("hideSaveProgressButtonLayoutEffect", &LobbyGameSettingsPopup::_hideSaveProgressButtonLayoutEffect);
}
}
