#include "rooms/lobby/lobby_ui_visibility_controller.h"

#include "engine/tasks/waits.h"

namespace velmora
{
void LobbyUIVisibilityController::Initialize()
{
    _room.ActivationEffectStarting.Add(this, &LobbyUIVisibilityController::OnTaskShowStarting);
    _room.TaskActivationEffectCompleted.Add(this, &LobbyUIVisibilityController::OnShowOver);
    _completer.Completing.Add(this, &LobbyUIVisibilityController::OnRoomShowStarting);
    _completer.Completed.Add(this, &LobbyUIVisibilityController::OnShowOver);
    _areas.ViewAnimationStarting.Add(this, &LobbyUIVisibilityController::OnReplayStarting);
    _areas.ViewAnimationFinished.Add(this, &LobbyUIVisibilityController::OnReplayFinished);
}

void LobbyUIVisibilityController::Update(bool canShow, bool animate, Disposable hold)
{
    _canShow = canShow;
    if (canShow)
        _inputLocker.UnlockInput();
    else
        _inputLocker.LockInput();
    Forget(ShowOrHideAsync(animate, std::move(hold)));
}

Task<> LobbyUIVisibilityController::ShowOrHideAsync(bool animate, Disposable)
{
    std::vector<AnyTask> all;
    for (auto* hidable : _hidables)
        if (auto* view = hidable->HidableView())
            all.push_back(_canShow ? view->AppearAsync(animate) : view->DisappearAsync(animate));
    co_await WhenEveryOne(std::move(all));
}
}
