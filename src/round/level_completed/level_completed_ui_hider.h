#pragma once

#include "engine/tasks/waits.h"
#include "round/bottom_panel/bottom_panel_controller.h"
#include "shooting/i_bubble_shooter_controller.h"

namespace velmora
{
// Clears the level's controls away before the next one begins.
class LevelCompletedUIHider
{
public:
    LevelCompletedUIHider(BottomPanelController& bottomPanel, IBubbleShooterController& shooter)
        : _bottomPanel(bottomPanel)
        , _shooter(shooter)
    {
    }
    Task<> HideUIAsync() { return WhenAll(_bottomPanel.HideAsync(), _shooter.View().HideAsync()); }

private:
    BottomPanelController& _bottomPanel;
    IBubbleShooterController& _shooter;
};
}
