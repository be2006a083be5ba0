#pragma once

#include "economy/coins/coins_top_panel_activity_controller.h"

namespace velmora
{
// The lobby's coins counter stands at the top, in the middle.
class CoinsTopPanelActivityControllerLobby : public CoinsTopPanelActivityController
{
public:
    CoinsTopPanelActivityControllerLobby(CoinsTopPanelController& coins, All<IUIFrameWindowPresenter> windows)
        : CoinsTopPanelActivityController(coins, std::move(windows),
                                          {{"RefillLivesPopup", {CoinsTopPanel::Location::MiddleTop, true}},
                                           {"HourlyBonusMainPopup", {CoinsTopPanel::Location::MiddleTop, false}},
                                           {"BuyPreLevelBoosterPopup", {CoinsTopPanel::Location::LeftTop, false}}})
    {
    }
    void Initialize() override
    {
        CoinsTopPanelActivityController::Initialize();
        ShowAsUsual();
    }

private:
    void ShowAsUsual() override { Panel().ShowPanel(PanelPriority::None, CoinsTopPanel::Location::MiddleTop, true); }
};
}
