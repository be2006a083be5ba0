#include "lobby/play/play_next_level_controller.h"

namespace velmora
{
void PlayNextLevelController::OnPlayNextLevel(const IPlayNextLevelSignal&)
{
    auto level = _levels.FindLevelVoById(_user.UserLevel());
    if (!level)
        Forget(_comingSoon.TryInstantiateAndOpenWindowAsync());
    else if (level->RequiredApplicationVersion && _appVersion.AppVersion() < *level->RequiredApplicationVersion)
        Forget(_updateTheApp.TryInstantiateAndOpenWindowAsync());
    else
        StartLevel();
}

void PlayNextLevelController::StartLevel()
{
    if (_levelStartCommand.TryStart())
        Forget(_levelSceneLoader.LoadAsync(_user.UserLevel()));
}
}
