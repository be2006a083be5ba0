#pragma once

#include "engine/tasks/waits.h"
#include "round/bottom_panel/bottom_panel_controller.h"
#include "round/chargeable_booster/chargeable_booster_view.h"
#include "shooting/i_bubble_shooter_controller.h"

namespace velmora
{
// Clears the level's controls away before the next one begins.
class LevelCompletedUIHider
{
public:
    LevelCompletedUIHider(BottomPanelController& bottomPanel, IBubbleShooterController& shooter,
                          ChargeableBoosterView* booster)
        : _bottomPanel(bottomPanel)
        , _shooter(shooter)
        , _booster(booster)
    {
    }
    Task<> HideUIAsync()
    {
        co_await WhenAll(_bottomPanel.HideAsync(), _shooter.View().HideAsync(),
                         _booster ? _booster->HideAsync() : DoneTask());
    }

private:
    BottomPanelController& _bottomPanel;
    IBubbleShooterController& _shooter;
    ChargeableBoosterView* _booster; // only in levels that have it
};
}
