#pragma once

#include "account/session_model.h"
#include "round/scene/level_exit.h"
#include "round/settings/game_settings_popup_controller.h"

namespace velmora
{
// The settings of a level, which are also the way out of it. Who wants to ask the player first holds or vetoes
// LevelQuitRequested.
class LevelGameSettingsPopupController : public GameSettingsPopupController
{
public:
    LevelGameSettingsPopupController(UIFrame& frame, GameSettings& settings, LevelExit& exit, ISessionModel& session)
        : GameSettingsPopupController(frame, LevelGameSettingsPopup::Id, settings)
        , _exit(exit)
        , _session(session)
    {
    }

    // The invocation lasts until the player asks again.
    Event<IDeferredInvocation&> LevelQuitRequested;
    Event<> LevelQuitting; // nobody objects: the lobby comes next

protected:
    void InitView() override;

private:
    void OnHomeButtonClicked();
    void QuitLevel();

    LevelExit& _exit;
    ISessionModel& _session;
    std::optional<DeferredInvocation> _quit;
};
}
