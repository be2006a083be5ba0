/*
 * Leads a wish to play through the checks, the introduction and the launch, with a popup instead
 * when the level can't be played.
 */
#include "lobby/play/play_next_level_controller.h"

namespace velmora
{
void PlayNextLevelController::OnPlayNextLevel(const IPlayNextLevelSignal&)
{
    if (CanPlayOn())
        Forget(IntroduceLevelAsync());
}

bool PlayNextLevelController::CanPlayOn()
{
    auto level = _levels.FindLevelVoById(_user.UserLevel());
    // A level that names no version suits every game.
    bool isForNewerGame =
        level && level->RequiredApplicationVersion && _appVersion.AppVersion() < *level->RequiredApplicationVersion;
    if (!level)
        Forget(_comingSoon.TryInstantiateAndOpenWindowAsync());
    else if (isForNewerGame)
        Forget(_updateTheApp.TryInstantiateAndOpenWindowAsync());
    return level && !isForNewerGame;
}

// Better a level without its popup than none.
Task<> PlayNextLevelController::IntroduceLevelAsync()
{
    // An introduction that is already open is left alone. Otherwise the level starts right here
    // only if the popup couldn't be shown.
    if (!_levelIntro.IsIntroducing() && !co_await _levelIntro.TryShowPopupAsync(_user.UserLevel()))
        StartLevel();
}

// The lobby invites to a level by itself, too.
void PlayNextLevelController::StartLevel()
{
    // TryStart is asked last, so a level that can't be played never reaches the start command.
    if (CanPlayOn() && _levelStartCommand.TryStart())
        Forget(_launcher.LoadAsync(_user.UserLevel()));
}
}
