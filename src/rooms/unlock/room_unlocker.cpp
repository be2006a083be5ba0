#include "rooms/unlock/room_unlocker.h"

#include "engine/tasks/waits.h"

namespace velmora
{
Task<> RoomUnlocker::UnlockRoomAsync(CancellationToken token)
{
    _model.UnlockNextRoom();
    AwaitableDeferredInvocation unlocking([] {}, false);
    unlocking.Announce(Unlocking);
    co_await WaitFor(unlocking.WaitForInvocationAsync(), token);
    co_await _room.ShowRoomAsync(_model.ActiveRoomConfig(), token);
    Unlocked();
}

void RoomUnlockerLoadingViewPresenter::Initialize()
{
    _unlocker.Unlocking.Add(this, &RoomUnlockerLoadingViewPresenter::OnUnlocking);
    _unlocker.Unlocked.Add(this, &RoomUnlockerLoadingViewPresenter::OnUnlocked);
}

void RoomUnlockerLoadingViewPresenter::Dispose()
{
    if (IsOpenOrOpening(ViewOpeningStatus()))
        ClosePanelImmediately();
}

Task<> RoomUnlockerLoadingViewPresenter::CoverAsync(Disposable)
{
    co_await InstantiateAndOpenPanelAsync(nullptr, nullptr, _lifetimeToken);
    co_await View()->AppearAsync(true);
}

Task<> RoomUnlockerLoadingViewPresenter::UncoverAsync()
{
    if (auto view = View())
        co_await view->DisappearAsync(true);
    Dispose();
}
}
