#pragma once

#include "actions/destroyable_bubbles_config.h"
#include "actions/grid_items_finder.h"
#include "grid/bubble_dynamic_utils.h"
#include "grid/dynamic_bubble_game_settings.h"
#include "grid/grid_item_types.h"
#include "grid/i_bubble_level_vo.h"

namespace velmora
{
// Sees the field as it will be: without what is destroyed, falls or moves away, with what has moved at its new place.
class ABubblesFinder
{
public:
    ABubblesFinder(const IDynamicBubbleGameSettings& settings, const DestroyableBubblesConfig& destroyable)
        : _settings(settings)
        , _destroyable(destroyable)
    {
    }

protected:
    struct FieldToCome
    {
        GridItemIdSet Removed;
        OrderedMap<GridItemId, Vec2Int> Relocations;
        int FirstVisibleRow = 0;
        GridItemIdSet Standing; // on visible rows
    };
    FieldToCome SelectStandingBubbles(const BubblesActionsAnalyzeContext& context,
                                      const BubblesGameFieldRepository& field) const;

private:
    const IDynamicBubbleGameSettings& _settings;
    const DestroyableBubblesConfig& _destroyable;
};

// The items on the visible rows.
class GridItemsCanBeInteractedFinder : public IGridItemsFinder<GridItemId>, ABubblesFinder
{
public:
    using ABubblesFinder::ABubblesFinder;
    std::vector<GridItemId> SelectAll(const BubblesActionsAnalyzeContext& context,
                                      const BubblesGameFieldRepository& field) override;
};

// The plain colours that would match one of them.
class ColorsCanBeInteractedFinder : public IGridItemsFinder<GridItemType>, ABubblesFinder
{
public:
    using ABubblesFinder::ABubblesFinder;
    std::vector<GridItemType> SelectAll(const BubblesActionsAnalyzeContext& context,
                                        const BubblesGameFieldRepository& field) override;
};

// The cells they stand in.
class CellsCanBeVisibleFinder : public IGridItemsFinder<Vec2Int>, ABubblesFinder
{
public:
    using ABubblesFinder::ABubblesFinder;
    std::vector<Vec2Int> SelectAll(const BubblesActionsAnalyzeContext& context,
                                   const BubblesGameFieldRepository& field) override;
};

// The free cells beside them, where a shot could end. The top row when there is none.
class CellsCanBeSnappedFinder : public IGridItemsFinder<Vec2Int>, ABubblesFinder
{
public:
    CellsCanBeSnappedFinder(const IDynamicBubbleGameSettings& settings, const DestroyableBubblesConfig& destroyable,
                            const IBubbleDynamicUtils& positions, const IBubbleLevelVo& level)
        : ABubblesFinder(settings, destroyable)
        , _positions(positions)
        , _level(level)
    {
    }
    std::vector<Vec2Int> SelectAll(const BubblesActionsAnalyzeContext& context,
                                   const BubblesGameFieldRepository& field) override;

private:
    const IBubbleDynamicUtils& _positions;
    const IBubbleLevelVo& _level;
};
}
