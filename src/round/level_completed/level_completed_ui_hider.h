#pragma once

#include "engine/tasks/waits.h"
#include "round/bottom_panel/bottom_panel_controller.h"
#include "round/chargeable_booster/chargeable_booster_view.h"
#include "round/top_panel/level_top_panel_view.h"
#include "shooting/i_bubble_shooter_controller.h"

namespace velmora
{
// Clears away what a won level doesn't need any more: first its name and goals, where coins and stars are counted now,
// then the controls, before the next one begins.
class LevelCompletedUIHider
{
public:
    LevelCompletedUIHider(LevelTopPanelView& topPanel, BottomPanelController& bottomPanel,
                          IBubbleShooterController& shooter, ChargeableBoosterView* booster)
        : _topPanel(topPanel)
        , _bottomPanel(bottomPanel)
        , _shooter(shooter)
        , _booster(booster)
    {
    }
    void HideLabels() { _topPanel.Labels().SetActive(false); }
    Task<> HideUIAsync()
    {
        co_await WhenAll(_bottomPanel.HideAsync(), _shooter.View().HideAsync(),
                         _booster ? _booster->HideAsync() : DoneTask());
    }

private:
    LevelTopPanelView& _topPanel;
    BottomPanelController& _bottomPanel;
    IBubbleShooterController& _shooter;
    ChargeableBoosterView* _booster; // only in levels that have it
};
}
