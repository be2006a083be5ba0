/*
 * Starts a countdown when the lobby loads and again after each finished touch. If one runs out
 * undisturbed, the condition is reached, provided a level could be launched at that moment.
 */
#include "lobby/tutorials/user_inactive_condition.h"

#include "engine/tasks/waits.h"

#include <algorithm>

namespace velmora
{
namespace
{
const RegisterTutorialPart<UserInactiveInLobbyForTimeCondition, UserInactiveInLobbyForTimeConditionController>
    UserInactiveInLobbyForTimeConditionRegistered;
}

void UserInactiveInLobbyForTimeConditionController::Initialize()
{
    _input.StartTouch.Add(this, &UserInactiveInLobbyForTimeConditionController::OnStartTouch);
    _input.FinishTouch.Add(this, &UserInactiveInLobbyForTimeConditionController::OnFinishTouch);
    CountDown(_condition.DelayOnLobbyLoad);
}

void UserInactiveInLobbyForTimeConditionController::CountDown(float seconds)
{
    _countdown.Cancel();
    // A cancelled source stays cancelled, so the next wait needs a fresh one.
    _countdown = {};
    Forget(WaitAsync(seconds, _countdown.Token()));
}

Task<> UserInactiveInLobbyForTimeConditionController::WaitAsync(float seconds, CancellationToken token)
{
    SetReachedQuietly(false);
    co_await engine::Delay(seconds, token);
    // Looked at once per countdown: with a window open now, nothing more happens until another
    // touch has finished.
    if (_bottomPanel.IsOpen() && _bottomPanel.View()->LaunchLevelButton().IsWorking() &&
        std::ranges::none_of(_windows, &IUIFrameWindowPresenter::IsWindowOpen))
        Reach();
}
}
