#pragma once

#include "rooms/unlock/new_area_popup.h"
#include "rooms/view/room_presenter.h"
#include "ui/loading/loading_view.h"

namespace velmora
{
// Takes the player to the next room, as soon as they have pressed the popup's button.
class RoomUnlocker : public IInitializable
{
public:
    RoomUnlocker(CancellationToken lifetimeToken, RoomPresenter& room, RoomModel& model, NewAreaPopupPresenter& popup)
        : _lifetimeToken(std::move(lifetimeToken))
        , _room(room)
        , _model(model)
        , _popup(popup)
    {
    }

    Event<IDeferredInvocation&> Unlocking; // who covers the change holds it
    Event<> Unlocked;                      // follows in every case: the new room is there, or can't be shown

    void Initialize() override { _popup.ContinueButtonClicked.Add(this, &RoomUnlocker::OnUnlockClicked); }
    Task<> UnlockRoomAsync(CancellationToken token);
    // Also while the player is being asked.
    bool IsUnlocking() const { return _isUnlocking || _popup.IsWindowOpenOrOpening(); }

private:
    void OnUnlockClicked(IDeferredInvocation&) { Forget(UnlockRoomAsync(_lifetimeToken)); }

    CancellationToken _lifetimeToken;
    RoomPresenter& _room;
    RoomModel& _model;
    NewAreaPopupPresenter& _popup;
    bool _isUnlocking = false;
};

// Clouds drift over the lobby while one room gives way to the next.
class RoomUnlockerLoadingViewPresenter : public IInitializable, public IDisposable
{
public:
    RoomUnlockerLoadingViewPresenter(UIFrame& frame, CancellationToken lifetimeToken, RoomUnlocker& unlocker)
        : _frame(frame)
        , _lifetimeToken(std::move(lifetimeToken))
        , _unlocker(unlocker)
    {
    }
    void Initialize() override;
    void Dispose() override;

private:
    void OnUnlocking(IDeferredInvocation& unlocking) { Forget(CoverAsync(unlocking.Lock())); }
    void OnUnlocked() { Forget(UncoverAsync()); }
    Task<> CoverAsync(Disposable hold);
    Task<> UncoverAsync();

    Ref<UIFrame> _frame;
    CancellationToken _lifetimeToken;
    RoomUnlocker& _unlocker;
    Ref<BaseLoadingView> _loadingView;
};
}
