/*
 * Gives the shared coins controller the lobby's places for the counter. Three popups have an entry
 * of their own, two at the middle top and the booster one at the left, and ShowAsUsual uses the
 * middle top.
 */
#pragma once

#include "economy/coins/coins_top_panel_activity_controller.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// The lobby's coins counter stands at the top, in the middle.
class CoinsTopPanelActivityControllerLobby : public CoinsTopPanelActivityController
{
public:
    CoinsTopPanelActivityControllerLobby(CoinsTopPanelController& coins, All<IUIFrameWindowPresenter> windows)
        : CoinsTopPanelActivityController(
              coins, std::move(windows),
              {{ScreenIds::RefillLivesPopup, {CoinsTopPanel::Location::MiddleTop, true}},
               {ScreenIds::HourlyBonusMainPopup, {CoinsTopPanel::Location::MiddleTop, false}},
               {ScreenIds::BuyPreLevelBoosterPopup, {CoinsTopPanel::Location::LeftTop, false}}})
    {
    }
    void Initialize() override
    {
        // The base is set up first; then the counter is shown without waiting for a window.
        CoinsTopPanelActivityController::Initialize();
        ShowAsUsual();
    }

private:
    void ShowAsUsual() override { Panel().ShowPanel(PanelPriority::None, CoinsTopPanel::Location::MiddleTop, true); }
};
}
