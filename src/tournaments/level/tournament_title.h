/*
 * Puts the active tournament's name into the level's top panel when the level is initialized. The
 * name is read only at that moment, and both references are borrowed, so they must still be valid
 * then.
 */
#pragma once

#include "level/records/tournament_active_level_model.h"
#include "level/session/i_bubble_level_controller.h"
#include "round/top_panel/level_top_panel_view.h"

namespace velmora
{
// A tournament's level has a name, and no number.
class TournamentTitle : public ILevelInitializable
{
public:
    TournamentTitle(LevelTopPanelView& topPanel, const TournamentActiveLevelModel& activeLevel)
        : _topPanel(topPanel)
        , _activeLevel(activeLevel)
    {
    }
    void InitializeLevel() override { _topPanel.SetTitle(_activeLevel.TournamentName()); }

private:
    LevelTopPanelView& _topPanel;
    const TournamentActiveLevelModel& _activeLevel;
};
}
