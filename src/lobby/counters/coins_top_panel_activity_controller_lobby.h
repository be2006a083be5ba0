#pragma once

#include "economy/coins/coins_top_panel_controller.h"

namespace velmora
{
// The lobby's coins counter stands at the top, in the middle.
class CoinsTopPanelActivityControllerLobby : public IInitializable
{
public:
    explicit CoinsTopPanelActivityControllerLobby(CoinsTopPanelController& coins)
        : _coins(coins)
    {
    }
    void Initialize() override { _coins.ShowPanel(PanelPriority::None, CoinsTopPanel::Location::MiddleTop, true); }

private:
    CoinsTopPanelController& _coins;
};
}
