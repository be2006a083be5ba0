#pragma once

#include "engine/container/lifecycle.h"
#include "lobby/screens/i_lobby_screen.h"
#include "lobby/screens/lobby_screens_view.h"
#include "rooms/areas/areas_view.h"
#include "rooms/model/room_model.h"
#include "ui/panels/base_panel_presenter.h"

namespace velmora
{
// Fills the overview of all areas, and keeps it up to date.
class AreasPresenter : public BasePanelPresenter<AreasView>, public ILobbyScreen, public IDisposable
{
public:
    AreasPresenter(UIFrame& frame, RoomModel& model, IRoomsConfig& config)
        : BasePanelPresenter(frame, "AreasView")
        , _model(model)
        , _config(config)
    {
    }

    Event<int> ViewButtonClicked; // with the area's index
    Event<> ShowProgressButtonClicked;

    int ScreenIndex() const override { return LobbyScreenIds::Areas; }
    // On the lobby's screen, or over everything without one.
    Task<> OpenAsync(CancellationToken token, Ref<SceneObject> container) override;
    void Dispose() override;

private:
    void AddCards();
    void FillCards();
    void MoveToCurrentRoom();

    RoomModel& _model;
    IRoomsConfig& _config;
    std::vector<Ref<AreaView>> _areaViews; // one a room
};
}
