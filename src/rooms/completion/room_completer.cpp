#include "rooms/completion/room_completer.h"

#include "engine/tasks/waits.h"
#include "ui/presenter_waits.h"

namespace velmora
{
namespace
{
// What fails costs only itself: the player goes on.
Task<bool> LoggedAsync(Task<> step)
{
    return WasCancelled(Attempt("A room is finished", std::move(step)));
}
}

void RoomCompleter::Initialize()
{
    _room.TaskActivationEffectCompleted.Add(this, &RoomCompleter::OnTaskActivationEffectCompleted);
    _gift.CollectEffectCompleted.Add(this, &RoomCompleter::OnGiftCollected);
}

Task<> RoomCompleter::OfferGiftAsync()
{
    if (!_model.IsRoomFinished() || _model.RoomRewardsCollected())
        co_return;
    co_await Delay(DelayAfterRoomFinished, _lifetimeToken);
    // The player may look at something else first. Who goes on to a level finds the gift when they are back.
    co_await WaitAllWindowsClosedAsync(_frame, _lifetimeToken);
    co_await _tasksWindow.OpenTasksWindowAsync(_lifetimeToken);
}

Task<> RoomCompleter::CompleteRoomAsync()
{
    if (!_model.IsRoomFinished())
        co_return;
    _isCompleting = true;
    Disposable over([this] { _isCompleting = false; });
    _model.SetRoomRewardsCollected(true);
    AwaitableDeferredInvocation completing([] {}, false);
    Tell("A room is about to be finished", [&] { completing.Announce(BeforeCompleting); });
    co_await WaitFor(completing.WaitForInvocationAsync(), _lifetimeToken);
    AwaitableDeferredInvocation show([] {}, false);
    Tell("A room is being finished", [&] { show.Announce(Completing); });
    co_await LoggedAsync(RoomPresenter::EndInTimeAsync(WaitFor(show.WaitForInvocationAsync(), _lifetimeToken)));
    co_await LoggedAsync(_room.ActivateRoomAsync(_lifetimeToken));
    co_await LoggedAsync(_popup.OpenAsync(_lifetimeToken));
    co_await WaitWindowClosedAsync(_popup, _lifetimeToken);
    _lifetimeToken.ThrowIfCancelled();
    Tell("A room is finished", Completed);
}
}
