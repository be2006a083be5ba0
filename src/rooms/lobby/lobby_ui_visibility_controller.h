#pragma once

#include "lobby/scene/lobby_input_locker.h"
#include "rooms/areas/areas_controller.h"
#include "rooms/completion/room_completer.h"
#include "ui/lobby/i_lobby_hidable_ui.h"

namespace velmora
{
// The lobby's interface makes way while a room plays one of its shows, and comes back afterwards.
class LobbyUIVisibilityController : public IInitializable
{
public:
    LobbyUIVisibilityController(AreasController& areas, RoomPresenter& room, RoomCompleter& completer,
                                ILobbyInputLocker& inputLocker, All<ILobbyHidableUIPresenter> hidables)
        : _areas(areas)
        , _room(room)
        , _completer(completer)
        , _inputLocker(inputLocker)
        , _hidables(std::move(hidables))
    {
    }
    void Initialize() override;
    bool CanShow() const { return _canShow; }

private:
    // A task's show waits until nothing lies over the room.
    void OnTaskShowStarting(IDeferredInvocation& show) { Update(false, true, show.Lock()); }
    void OnRoomShowStarting() { Update(false, true); }
    void OnShowOver() { Update(true, true); }
    void OnReplayStarting() { Update(false, false); }
    void OnReplayFinished() { Update(true, false); }
    void Update(bool canShow, bool animate, Disposable hold = {});
    Task<> ShowOrHideAsync(bool animate, Disposable hold);

    AreasController& _areas;
    RoomPresenter& _room;
    RoomCompleter& _completer;
    ILobbyInputLocker& _inputLocker;
    All<ILobbyHidableUIPresenter> _hidables;
    bool _canShow = true;
};
}
