/*
 * Loads the active room at the start, and ties whichever room is shown to the lobby screen.
 */
#include "rooms/view/rooms_controller.h"

namespace velmora
{
void RoomsController::Initialize()
{
    _room.Showed.Add(this, &RoomsController::OnRoomShowed);
    Forget(ShowActiveRoomAsync());
}

Task<> RoomsController::ShowActiveRoomAsync()
{
    co_await _room.ShowRoomAsync(_model.ActiveRoomConfig(), _lifetimeToken);
    // Set whatever ShowRoomAsync returns, so a room that failed to load still counts as ready.
    _isInitialized = true;
}

Task<> RoomsController::OpenAsync(CancellationToken, Ref<SceneObject> container)
{
    _screen = container;
    OnRoomShowed();
    co_return;
}

void RoomsController::OnRoomShowed()
{
    if (_screen && _room.View())
        _room.View()->FollowScreen(*_screen);
}
}
