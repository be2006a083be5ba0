#pragma once

#include "engine/container/lifecycle.h"
#include "engine/events/event.h"
#include "grid/bubble_game_settings.h"
#include "grid/bubble_level.h"
#include "grid/level_resize_config.h"
#include "round/top_panel/level_top_panel_view.h"
#include "shooting/i_bubble_shooter_controller.h"

namespace velmora
{
// Lays the level out for the screen and for its width: the grid under the top panel, the walls at its sides. The grid
// stays under the panel when that moves, or the window gets another shape.
class BubbleLevelPresenter : public IInitializable, public ITickable
{
public:
    BubbleLevelPresenter(BubbleLevel& bubbleLevel, LevelResizeConfig& sizes,
                         IDynamicBubbleGameSettings& dynamicSettings, IBubbleShooterController& shooter,
                         const IBubbleLevelVo* level, IBubbleDynamicUtils& positions, LevelTopPanelView& topPanel)
        : _bubbleLevel(bubbleLevel)
        , _sizes(sizes)
        , _dynamicSettings(dynamicSettings)
        , _shooter(shooter)
        , _level(level)
        , _positions(positions)
        , _topPanel(topPanel)
    {
    }

    Event<> Finished; // also when the grid has found another place
    // Where the first row below those that are to be seen begins, or so many rows further down.
    float RowY(float rowsBelow) const;
    void Initialize() override;
    void Tick() override;

private:
    float TopPanelEdge() const;
    float RootY() const;
    void PlaceUnderTopPanel();
    void PlaceWalls();
    void PlaceForWidth();

    BubbleLevel& _bubbleLevel;
    LevelResizeConfig& _sizes;
    IDynamicBubbleGameSettings& _dynamicSettings;
    IBubbleShooterController& _shooter;
    const IBubbleLevelVo* _level;
    IBubbleDynamicUtils& _positions;
    LevelTopPanelView& _topPanel;
    float _top = 0;
};
}
