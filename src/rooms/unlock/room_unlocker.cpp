/*
 * Moves the model to the next room, lets listeners cover the screen, and then shows the room. The
 * cover holds Unlocking until the clouds are there, and goes when Unlocked is raised.
 */
#include "rooms/unlock/room_unlocker.h"

#include "engine/scene/template.h"
#include "engine/tasks/waits.h"

namespace velmora
{
Task<> RoomUnlocker::UnlockRoomAsync(CancellationToken token)
{
    _model.UnlockNextRoom();
    _isUnlocking = true;
    AwaitableDeferredInvocation unlocking([] {}, false);
    // Runs on each way out, also when showing fails or throws. After a cancellation it clears the
    // flag but tells nobody.
    Disposable unlocked(
        [this, token]
        {
            _isUnlocking = false;
            if (!token.IsCancelled())
                Tell("The next room is open", Unlocked);
        });
    Tell("The next room opens", [&] { unlocking.Announce(Unlocking); });
    co_await WaitFor(unlocking.WaitForInvocationAsync(), token);
    co_await _room.ShowRoomAsync(_model.ActiveRoomConfig(), token);
}

void RoomUnlockerLoadingViewPresenter::Initialize()
{
    _unlocker.Unlocking.Add(this, &RoomUnlockerLoadingViewPresenter::OnUnlocking);
    _unlocker.Unlocked.Add(this, &RoomUnlockerLoadingViewPresenter::OnUnlocked);
}

void RoomUnlockerLoadingViewPresenter::Dispose()
{
    if (auto view = std::exchange(_loadingView, {}))
        view->Object().Destroy();
}

// The unnamed hold lives as long as this coroutine, so the room change waits until the clouds have
// closed, or have failed to.
Task<> RoomUnlockerLoadingViewPresenter::CoverAsync(Disposable)
{
    if (!_loadingView)
        _loadingView = Template<BaseLoadingView>("RoomClouds").Create(&_frame->Object());
    co_await _loadingView->ShowAsync(_lifetimeToken);
}

Task<> RoomUnlockerLoadingViewPresenter::UncoverAsync()
{
    // Destroys the clouds even if hiding them is cancelled or throws.
    Disposable gone([this] { Dispose(); });
    if (_loadingView)
        co_await _loadingView->HideAsync(_lifetimeToken);
}
}
