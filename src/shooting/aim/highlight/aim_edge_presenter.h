#pragma once

#include "engine/events/message_dispatcher.h"
#include "grid/bubble_dynamic_utils.h"
#include "grid/grid_item_type_set.h"
#include "level/session/i_bubble_level_controller.h"
#include "level/session/level_animation_model.h"
#include "shooting/aim/highlight/aim_highlighter.h"
#include "shooting/aim/highlight/grid_item_highlighter.h"
#include "shooting/aim/i_aim_model.h"

#include <unordered_map>

namespace velmora
{
// The column blast's way depends on the aim, not on the cell it ends in.
struct IgnoreHighlightCachingConfig
{
    GridItemTypeSet IgnoreList{GridItemType::ColumnBlastBooster};
    bool IsIgnore(GridItemType type) const { return IgnoreList.Contains(type); }
};

// While the player aims, shows what the shot would do.
class AimEdgePresenter : public ILevelInitializable
{
public:
    AimEdgePresenter(IAimHighlighterProvider& highlighters, IGridItemHighlighter& marks, const IAimModel& aim,
                     const LevelAnimationModel& animations, const IgnoreHighlightCachingConfig& uncached,
                     const IBubbleDynamicUtils& positions)
        : _highlighters(highlighters)
        , _marks(marks)
        , _aim(aim)
        , _animations(animations)
        , _uncached(uncached)
        , _positions(positions)
    {
    }

    void InitializeLevel() override;

private:
    void OnAimingPositionChanged(const Message& message);
    void Show(Vec2Int cell);
    void Hide();
    CellsToHighlight FindHighlights(Vec2Int cell);

    IAimHighlighterProvider& _highlighters;
    IGridItemHighlighter& _marks;
    const IAimModel& _aim;
    const LevelAnimationModel& _animations;
    const IgnoreHighlightCachingConfig& _uncached;
    const IBubbleDynamicUtils& _positions;
    std::unordered_map<Vec2Int, CellsToHighlight> _cache; // of this aim, by the cell it ends in
    std::vector<Vec2Int> _shown;
};
}
