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
        Forget(IntroduceLevelAsync());
}

// Better a level without its popup than none.
Task<> PlayNextLevelController::IntroduceLevelAsync()
{
    if (!_levelIntro.IsIntroducing() && !co_await _levelIntro.TryShowPopupAsync(_user.UserLevel()))
        StartLevel();
}

void PlayNextLevelController::StartLevel()
{
    if (_levelStartCommand.TryStart())
        Forget(_launcher.LoadAsync(_user.UserLevel()));
}
}
