#pragma once

#include "lobby/scene/lobby_input_locker.h"
#include "lobby/screens/lobby_screens_presenter.h"
#include "rooms/areas/areas_controller.h"
#include "rooms/completion/room_completer.h"
#include "ui/lobby/i_lobby_hidable_ui.h"

namespace velmora
{
// The lobby's interface makes way while a room plays one of its shows, and comes back afterwards. What was done is
// shown wherever the player is: they are taken to the room first.
class LobbyUIVisibilityController : public IInitializable
{
public:
    LobbyUIVisibilityController(AreasController& areas, RoomPresenter& room, RoomCompleter& completer,
                                LobbyScreensPresenter& screens, ILobbyInputLocker& inputLocker,
                                All<ILobbyHidableUIPresenter> hidables)
        : _areas(areas)
        , _room(room)
        , _completer(completer)
        , _screens(screens)
        , _inputLocker(inputLocker)
        , _hidables(std::move(hidables))
    {
    }
    void Initialize() override;
    bool CanShow() const { return _canShow; }

private:
    void OnShowStarting(IDeferredInvocation& show);
    void OnShowOver() { Update(true, true); }
    void OnReplayStarting() { Update(false, false); }
    void OnReplayFinished() { Update(true, false); }
    Task<> MakeWayAsync(Disposable hold);
    void Update(bool canShow, bool animate) { Forget(UpdateAsync(canShow, animate)); }
    Task<> UpdateAsync(bool canShow, bool animate);

    AreasController& _areas;
    RoomPresenter& _room;
    RoomCompleter& _completer;
    LobbyScreensPresenter& _screens;
    ILobbyInputLocker& _inputLocker;
    All<ILobbyHidableUIPresenter> _hidables;
    bool _canShow = true;
};
}
