#pragma once

#include "rooms/areas/areas_controller.h"

namespace velmora
{
// The overview of areas without the lobby: it lies over the room, and the button that leads back from a room's show
// leads back from it too.
class AreasDebugController : public IInitializable
{
public:
    AreasDebugController(CancellationToken lifetimeToken, AnimationSkipButtonPresenter& skipButton,
                         AreasPresenter& areas, RoomPresenter& room, RoomModel& model, IRoomsConfig& config)
        : _lifetimeToken(std::move(lifetimeToken))
        , _skipButton(skipButton)
        , _areas(areas)
        , _room(room)
        , _model(model)
        , _config(config)
    {
    }
    void Initialize() override;

private:
    void OnAreasOpened();
    void OnAreasClosed() { _isSkipButtonOnAreas = false; }
    void OnViewClicked(int area) { Forget(ReplayAsync(area)); }
    void OnSkipClicked();
    Task<> ReplayAsync(int area);

    CancellationToken _lifetimeToken;
    AnimationSkipButtonPresenter& _skipButton;
    AreasPresenter& _areas;
    RoomPresenter& _room;
    RoomModel& _model;
    IRoomsConfig& _config;
    bool _isSkipButtonOnAreas = false;
    std::optional<CancellationSource> _replay;
};
}
