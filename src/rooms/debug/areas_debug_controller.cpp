#include "rooms/debug/areas_debug_controller.h"

#include "engine/tasks/waits.h"

namespace velmora
{
void AreasDebugController::Initialize()
{
    _areas.PanelOpened.Add(this, &AreasDebugController::OnAreasOpened);
    _areas.PanelClosed.Add(this, &AreasDebugController::OnAreasClosed);
    _areas.ViewButtonClicked.Add(this, &AreasDebugController::OnViewClicked);
    _skipButton.SkipButtonClicked.Add(this, &AreasDebugController::OnSkipClicked);
}

void AreasDebugController::OnAreasOpened()
{
    if (!_skipButton.View())
        Forget(_skipButton.InstantiateAndOpenPanelAsync(nullptr, nullptr, _lifetimeToken));
    _isSkipButtonOnAreas = true;
}

Task<> AreasDebugController::ReplayAsync(int area)
{
    auto token = _replay.emplace({_lifetimeToken}).Token();
    co_await _room.ShowRoomAsync(_config.RoomsConfigs().at(area), token);
    _areas.ClosePanel();
    co_await WasCancelled(_room.ActivateRoomAsync(token));
}

void AreasDebugController::OnSkipClicked()
{
    _skipButton.ClosePanel();
    if (_isSkipButtonOnAreas)
        return _areas.ClosePanel();
    Forget(_areas.OpenAsync(_lifetimeToken, {}));
    if (!_replay)
        return;
    _replay->Cancel();
    _replay.reset();
    Forget(_room.ShowRoomAsync(_model.ActiveRoomConfig(), _lifetimeToken));
}
}
