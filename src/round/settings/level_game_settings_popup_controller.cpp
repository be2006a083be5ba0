#include "round/settings/level_game_settings_popup_controller.h"

#include "engine/events/message_dispatcher.h"
#include "grid/bubble_events.h"

namespace velmora
{
void LevelGameSettingsPopupController::InitView()
{
    GameSettingsPopupController::InitView();
    if (auto* view = dynamic_cast<LevelGameSettingsPopup*>(View().Get()))
        Listen(view->HomeButton().Clicked, &LevelGameSettingsPopupController::OnHomeButtonClicked);
}

void LevelGameSettingsPopupController::OnHomeButtonClicked()
{
    _quit.emplace([this] { QuitLevel(); }, true);
    Disposable asked([this] { _quit->Dispose(); });
    LevelQuitRequested(*_quit);
    CloseWindow(true);
}

// Whatever fails on the way, the player gets out.
void LevelGameSettingsPopupController::QuitLevel()
{
    Tell("The player leaves a level", [] { MessageDispatcher::SendMessage(BubbleEvents::LevelQuitting); });
    Tell("The player leaves a level", LevelQuitting);
    _session.TotalFailedLevelsCount++;
    _session.ConsecutiveLevelSuccessCount = 0;
    _exit.ToLobby();
}
}
