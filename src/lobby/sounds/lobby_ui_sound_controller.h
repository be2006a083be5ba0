#pragma once

#include "lobby/bottom_panel/lobby_bottom_panel_presenter.h"

namespace velmora
{
// The buttons at the lobby's foot are heard. Windows tell their own taps.
class LobbyUISoundController : public IInitializable
{
public:
    LobbyUISoundController(LobbyBottomPanelPresenter& bottomPanel, SignalBus& signalBus)
        : _bottomPanel(bottomPanel)
        , _signalBus(signalBus)
    {
    }
    void Initialize() override { _bottomPanel.Opened.Add(this, &LobbyUISoundController::OnOpened); }

private:
    void OnOpened();
    void PlayTap();

    LobbyBottomPanelPresenter& _bottomPanel;
    SignalBus& _signalBus;
};
}
