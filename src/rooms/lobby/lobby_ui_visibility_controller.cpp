#include "rooms/lobby/lobby_ui_visibility_controller.h"

#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
constexpr float SecondsBackToTheRoom = 0.4f;
}

void LobbyUIVisibilityController::Initialize()
{
    _room.ActivationEffectStarting.Add(this, &LobbyUIVisibilityController::OnShowStarting);
    _room.TaskActivationEffectCompleted.Add(this, &LobbyUIVisibilityController::OnShowOver);
    _completer.Completing.Add(this, &LobbyUIVisibilityController::OnShowStarting);
    _completer.Completed.Add(this, &LobbyUIVisibilityController::OnShowOver);
    _areas.ViewAnimationStarting.Add(this, &LobbyUIVisibilityController::OnReplayStarting);
    _areas.ViewAnimationFinished.Add(this, &LobbyUIVisibilityController::OnReplayFinished);
}

// The show waits until nothing lies over the room, and the player sees it.
void LobbyUIVisibilityController::OnShowStarting(IDeferredInvocation& show)
{
    _areas.EndReplay();
    Forget(MakeWayAsync(show.Lock()));
}

Task<> LobbyUIVisibilityController::MakeWayAsync(Disposable)
{
    auto hidden = UpdateAsync(false, true);
    if (int current = _screens.CurrentIndex(); current >= 0 && current != LobbyScreenIds::Room)
        co_await WasCancelled(_screens.ChangeContainerAsync(LobbyScreenIds::Room, SecondsBackToTheRoom));
    co_await hidden;
}

Task<> LobbyUIVisibilityController::UpdateAsync(bool canShow, bool animate)
{
    _canShow = canShow;
    if (canShow)
        _inputLocker.UnlockInput();
    else
        _inputLocker.LockInput();
    std::vector<AnyTask> all;
    for (auto* hidable : _hidables)
        if (auto* view = hidable->HidableView())
            all.push_back(canShow ? view->AppearAsync(animate) : view->DisappearAsync(animate));
    return WhenEveryOne(std::move(all));
}
}
