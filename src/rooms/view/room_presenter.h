#pragma once

#include "engine/container/lifecycle.h"
#include "engine/scene/asset_handle.h"
#include "foundation/invocation/deferred_invocation.h"
#include "rooms/model/room_model.h"
#include "rooms/view/room_view.h"

namespace velmora
{
// Puts rooms on the screen, one at a time, and plays what happens in them. A room that makes way for another takes its
// show with it.
class RoomPresenter : public IDisposable
{
public:
    explicit RoomPresenter(RoomModel& model)
        : _model(model)
    {
    }

    Event<> Showed;
    Event<> RoomActivationEffectCompleted;
    // A task's show is over, however it went: who made way for it comes back.
    Event<> TaskActivationEffectCompleted;
    // Who has to make way first holds it.
    Event<IDeferredInvocation&> ActivationEffectStarting;

    Ref<RoomView> View() const { return _view; }
    // Takes the place of the room before. False when it can't be shown, or another one was wanted meanwhile.
    Task<bool> ShowRoomAsync(RoomConfig room, CancellationToken token);
    // Lets a show end when it doesn't by itself: the lobby is hidden meanwhile. A window that is minimised takes no
    // time.
    static Task<> EndInTimeAsync(Task<> show);
    // The show of a task that was just done.
    Task<> ActivateAsync(TaskConfigPtr task, CancellationToken token);
    // The show of the whole room.
    Task<> ActivateRoomAsync(CancellationToken token);
    void Dispose() override { ReleaseRoom(); }

private:
    void ReleaseRoom();
    Task<> WaitForRoomAsync(CancellationToken token);

    RoomModel& _model;
    AssetHandle<Ref<SceneObject>> _handle;
    Ref<RoomView> _view;
    int _onTheirWay = 0; // rooms that are still loading
};
}
