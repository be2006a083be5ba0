#pragma once

#include "actions/grid_items_finder.h"
#include "actions/paint/paint_available_colors_model.h"
#include "actions/paint/paint_config.h"
#include "engine/container/lifecycle.h"
#include "engine/time/date_time.h"
#include "foundation/random/random_number_generator.h"
#include "grid/views/bubble_views_repository.h"
#include "level/session/i_bubble_level_controller.h"

namespace velmora
{
// While the player aims, the paint in the level takes one colour after the other. From the moment a shot lands until
// all has come to rest it keeps the one it has.
class PaintController : public ILevelInitializable, public ITickable
{
public:
    PaintController(const PaintConfig& config, const BubbleViewsRepository& views,
                    Finder<GridItemType, Finders::VisibleColors> visibleColors, PaintAvailableColorsModel& colors,
                    IBubbleLevelController& level)
        : _config(config)
        , _views(views)
        , _visibleColors(visibleColors)
        , _colors(colors)
        , _level(level)
    {
    }
    void InitializeLevel() override;
    void Tick() override;

private:
    void Activate();
    void Deactivate() { _isActive = false; }
    void OnColorChanged();
    void ShowColor();
    void StopFollowingColor();
    void SetAvailableColorsIfPaintExists();
    float CalculateDelay() const;

    const PaintConfig& _config;
    const BubbleViewsRepository& _views;
    IGridItemsFinder<GridItemType>& _visibleColors;
    PaintAvailableColorsModel& _colors;
    IBubbleLevelController& _level;
    // Of its own, so that the rules' chance doesn't depend on how long the player aims.
    std::shared_ptr<IRandomNumberGenerator> _random = MakeSystemRandom();
    float _secondsLeft = 0;
    DateTime _lastTick;
    bool _isActive = false;
};
}
