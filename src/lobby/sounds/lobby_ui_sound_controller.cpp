#include "lobby/sounds/lobby_ui_sound_controller.h"

#include "foundation/sound/sound_names.h"
#include "ui/sounds/common_ui_sound_controller.h"

namespace velmora
{
void LobbyUISoundController::OnOpened()
{
    auto panel = _bottomPanel.View();
    for (auto* button :
         {&panel->LaunchLevelButton(), &panel->BonusLevelButton(), &panel->TasksButton(), &panel->SettingsButton()})
        button->Clicked.Add(this, &LobbyUISoundController::PlayTap);
}

void LobbyUISoundController::PlayTap()
{
    PlayUISound(_signalBus, SoundNames::ButtonTap);
}
}
