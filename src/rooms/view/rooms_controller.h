/*
 * Brings the active room and the lobby's room screen together. The screen's container and the
 * room's view arrive independently, so OnRoomShowed is called from both sides and acts only once
 * both are there. It runs again after each later room, since a new view knows no screen yet.
 */
#pragma once

#include "lobby/scene/lobby_readiness.h"
#include "lobby/screens/i_lobby_screen.h"
#include "lobby/screens/lobby_screens_view.h"
#include "rooms/view/room_presenter.h"

namespace velmora
{
// Shows the active room when the lobby begins. One that can't be shown keeps nobody out.
class RoomsController : public IInitializable, public ILobbyReadiness, public ILobbyScreen
{
public:
    RoomsController(CancellationToken lifetimeToken, RoomModel& model, RoomPresenter& room)
        : _lifetimeToken(std::move(lifetimeToken))
        , _model(model)
        , _room(room)
    {
    }
    void Initialize() override;
    bool IsInitialized() const override { return _isInitialized; }

    int ScreenIndex() const override { return LobbyScreenIds::Room; }
    Task<> OpenAsync(CancellationToken token, Ref<SceneObject> container) override;

private:
    Task<> ShowActiveRoomAsync();
    void OnRoomShowed();

    CancellationToken _lifetimeToken;
    RoomModel& _model;
    RoomPresenter& _room;
    // Empty until OpenAsync has been called.
    Ref<SceneObject> _screen;
    bool _isInitialized = false;
};
}
