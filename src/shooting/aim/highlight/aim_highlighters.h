/*
 * Defines the highlighters behind one common interface. The base class stores the shooter's type;
 * each subclass says which types it accepts and turns a snap cell into the cells to mark. They
 * reach the views, the level and the rules through references, which must outlive them. The colour
 * highlighter keeps its preview grid between calls and lends its own matcher list to the analyzer
 * while it works.
 */
#pragma once

#include "actions/bubble_actions_analyzer.h"
#include "actions/matchers/coins_grid_item_type_matcher.h"
#include "actions/matchers/destroy_neighbors_of_triggered_grid_items_matcher.h"
#include "actions/matchers/multicolor_booster_matcher.h"
#include "actions/matchers/same_color_bubbles_matcher.h"
#include "actions/paint/paint_matcher.h"
#include "engine/container/lifecycle.h"
#include "grid/bubble_dynamic_utils.h"
#include "grid/i_bubble_level_vo.h"
#include "grid/views/bubble_views_repository.h"
#include "shooting/aim/highlight/aim_highlighter.h"
#include "shooting/aim/i_aim_model.h"
#include "shooting/aim/i_column_booster_helper.h"

namespace velmora
{
// Keeps the type for subclasses whose answer depends on it. AimHighlightProvider sets it when it
// hands a highlighter out, so a reference held beyond a change of bubble still has the old type.
class AimHighlighter : public IAimHighlighter
{
public:
    void SetShooterBubbleType(GridItemType type) override { _shooterBubbleType = type; }

protected:
    GridItemType _shooterBubbleType{};
};

// A bubble of a colour: the group that it would complete, found by the rules themselves.
class SameColorMatchHighlighter : public AimHighlighter
{
public:
    // Only coins and paint may be null.
    SameColorMatchHighlighter(const BubbleViewsRepository& views, BubbleActionsAnalyzer& analyzer,
                              BubbleActionsContextAnalyzer& contextAnalyzer,
                              DestroyNeighborsOfTriggeredGridItemsMatcher& neighbors,
                              ISameColorBubblesMatcher& sameColor, CoinsGridItemTypeMatcher* coins,
                              PaintMatcher* paint);

    bool IsStrategyForType(GridItemType type) const override { return GridItemTypes::Colors.Contains(type); }
    std::vector<Vec2Int> GetHighlightGridPositions(Vec2Int snapPosition) override;

private:
    // Puts the shooter's bubble into the preview field and takes out the one from the call before.
    // Must run before FindMatches, which starts from _previewItem.
    void HangPreviewItem(Vec2Int cell);
    // Changes the analyzer and the matcher for the time of the call, so it must not run in the
    // middle of another analysis that uses them.
    ActionList FindMatches(BubblesActionsAnalyzeContext& context);

    const BubbleViewsRepository& _views;
    BubbleActionsAnalyzer& _analyzer;
    BubbleActionsContextAnalyzer& _contextAnalyzer;
    ISameColorBubblesMatcher& _sameColor;
    // May be null; the paint step is then skipped.
    PaintMatcher* _paint;
    // Takes the place of the analyzer's own list during a preview. The pointers do not own the
    // matchers.
    std::vector<IBubbleMatcher*> _matchers;

    std::optional<BubblesGameFieldRepository> _previewField; // the grid with one bubble more
    // Made at the first preview and then reused, also when the field is rebuilt.
    std::optional<GridItemId> _previewItem;
};

// Works on the bubble aimed at, not on a free cell: it passes the id of that bubble to the
// booster's matcher and marks the cells of the items in the resulting actions.
class MulticolorSnapHighlighter : public AimHighlighter
{
public:
    MulticolorSnapHighlighter(const BubbleViewsRepository& views, const IBubbleDynamicUtils& positions,
                              MulticolorBoosterMatcher& matcher)
        : _views(views)
        , _positions(positions)
        , _matcher(matcher)
    {
    }

    bool IsStrategyForType(GridItemType type) const override { return type == GridItemType::MultiColorBooster; }
    std::vector<Vec2Int> GetHighlightGridPositions(Vec2Int snapPosition) override;

private:
    const BubbleViewsRepository& _views;
    const IBubbleDynamicUtils& _positions;
    MulticolorBoosterMatcher& _matcher;
};

// Blasts: so many rings of cells.
class ChargeableBoosterHighlighter : public AimHighlighter
{
public:
    bool IsStrategyForType(GridItemType type) const override { return GridItemTypes::CircleBlasts.Contains(type); }
    // The size comes from the shooter's type, so SetShooterBubbleType must come first.
    std::vector<Vec2Int> GetHighlightGridPositions(Vec2Int snapPosition) override;
};

// Marks up to five cells of one row: the snap cell and two to each side, cut off at the ends of
// the row. Empty cells are marked too.
class LineBlastBoosterHighlighter : public AimHighlighter
{
public:
    explicit LineBlastBoosterHighlighter(const IBubbleLevelVo& level)
        : _level(level)
    {
    }

    bool IsStrategyForType(GridItemType type) const override { return type == GridItemType::LineBlastBooster; }
    std::vector<Vec2Int> GetHighlightGridPositions(Vec2Int snapPosition) override;

private:
    static constexpr int Reach = 2; // cells to each side

    const IBubbleLevelVo& _level;
};

// All that hangs on the way of the column blast, wherever the aim ends.
class ColumnBoosterHighlighter : public AimHighlighter, public ITickable
{
public:
    // The aim is taken as non-const because Points() is a non-const method; the highlighter only
    // reads the points.
    ColumnBoosterHighlighter(const BubbleViewsRepository& views, const IBubbleDynamicUtils& positions, IAimModel& aim,
                             const IColumnBoosterHelper& helper)
        : _views(views)
        , _positions(positions)
        , _aim(aim)
        , _helper(helper)
    {
    }

    bool IsStrategyForType(GridItemType type) const override { return type == GridItemType::ColumnBlastBooster; }
    std::vector<Vec2Int> GetHighlightGridPositions(Vec2Int snapPosition) override;
    void Tick() override { _framesSinceCalculation++; }

private:
    static constexpr int FramesToKeep = 6; // the cells along the whole way are many

    const BubbleViewsRepository& _views;
    const IBubbleDynamicUtils& _positions;
    IAimModel& _aim;
    const IColumnBoosterHelper& _helper;
    OrderedSet<Vec2Int> _cells;
    // One above the limit, so the first request calculates instead of returning the empty set.
    int _framesSinceCalculation = FramesToKeep + 1;
};
}
