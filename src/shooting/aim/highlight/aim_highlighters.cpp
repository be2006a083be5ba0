/*
 * Works out the cells a shot would affect, for each kind of shooter bubble. A coloured bubble is
 * hung into a copy of the grid and the real matchers run on it. The multicolor booster asks its
 * matcher about the bubble aimed at, the circle and line blasts start from the snap cell, and the
 * column blast follows the aim points. The shooter type must be set first, since the colour
 * preview and the circle size read it.
 */
#include "shooting/aim/highlight/aim_highlighters.h"

#include "actions/matchers/circle_blast_matcher.h"
#include "actions/matchers/row_blaster_matcher.h"
#include "engine/base/disposable.h"
#include "grid/bubbles_utils.h"

#include <algorithm>
#include <cstdlib>
#include <utility>

namespace velmora
{
namespace
{
// A cloud is no reason not to see what it hides.
const GridItemTypeSet& SeenThrough()
{
    // Built once, on first use, and then shared by all previews.
    static const GridItemTypeSet types = []
    {
        GridItemTypeSet all;
        for (auto type : GridItemTypes::InteractionTransparentTypes)
            if (type != GridItemType::Cloud)
                all.Add(type);
        return all;
    }();
    return types;
}

std::vector<Vec2Int> ListOf(const OrderedSet<Vec2Int>& cells)
{
    return {cells.begin(), cells.end()};
}
}

SameColorMatchHighlighter::SameColorMatchHighlighter(const BubbleViewsRepository& views,
                                                     BubbleActionsAnalyzer& analyzer,
                                                     BubbleActionsContextAnalyzer& contextAnalyzer,
                                                     DestroyNeighborsOfTriggeredGridItemsMatcher& neighbors,
                                                     ISameColorBubblesMatcher& sameColor,
                                                     CoinsGridItemTypeMatcher* coins, PaintMatcher* paint)
    : _views(views)
    , _analyzer(analyzer)
    , _contextAnalyzer(contextAnalyzer)
    , _sameColor(sameColor)
    , _paint(paint)
    , _matchers{&neighbors, &sameColor}
{
    // Coins and paint may be null. A null matcher must not enter the list, which is handed to the
    // analyzer as it is.
    if (coins)
        _matchers.push_back(coins);
}

void SameColorMatchHighlighter::HangPreviewItem(Vec2Int cell)
{
    // The field is rebuilt only when the version of the views has changed. A rebuilt field does
    // not hold the preview bubble, so only a reused one needs the Remove.
    if (!_previewField || _previewField->BubbleViewRepositoryVersion() != _views.Version())
        _previewField = BubblesUtils::CreateGameField(_views, true, true);
    else if (_previewItem)
        _previewField->Remove(*_previewItem);
    // One id serves all previews, so the next call can find the bubble and take it out.
    if (!_previewItem)
        _previewItem = GridItemIdFactory::Generate();
    _previewField->Add(cell, *_previewItem, _shooterBubbleType);
}

// The rules are lent for the first step of the shot, with fewer matchers.
ActionList SameColorMatchHighlighter::FindMatches(BubblesActionsAnalyzeContext& context)
{
    auto types = _sameColor.IgnoredGridItemTypes();
    // The analyzer and the matcher are not owned here, so their matchers and ignored types are
    // remembered and given back once the analysis is done.
    auto matchers = std::exchange(_contextAnalyzer.Matchers, _matchers);
    Disposable givingBack(
        [&]
        {
            _contextAnalyzer.Matchers = matchers;
            _sameColor.SetIgnoredGridItemTypes(types);
        });
    // Set only once the guard exists, so that a throw from here on restores the old types too.
    _sameColor.SetIgnoredGridItemTypes(SeenThrough());
    return _analyzer.Analyze({*_previewItem}, context, 0);
}

std::vector<Vec2Int> SameColorMatchHighlighter::GetHighlightGridPositions(Vec2Int snapPosition)
{
    HangPreviewItem(snapPosition);
    OrderedSet<Vec2Int> cells;
    // The analysis gets a clone, so _previewField keeps its items and their coordinates can still
    // be looked up afterwards.
    BubblesActionsAnalyzeContext context(_previewField->Clone());
    // Ids that the preview field does not hold are passed over, and so are cells with a cloud on
    // top.
    for (auto& action : FindMatches(context))
        for (GridItemId id : action->GridItemIds)
            if (auto cell = _previewField->TryGetCoordinate(id);
                cell && *cell != snapPosition && _previewField->GetTop(*cell) != GridItemType::Cloud)
                cells.Add(*cell);
    // Reads the same context that FindMatches has worked on, so it must stay behind that call.
    if (_paint)
        for (GridItemId id : _paint->GetTriggeredPaintGridItemIds(context))
            cells.Add(_previewField->GetCoordinate(id));
    auto uncovered = _previewField->DecorateAsExcept(SeenThrough());
    for (auto& blast : RowBlasterMatcher::GetTriggeredRowBlasts(uncovered, *_previewItem))
        cells.Add(_previewField->GetCoordinate(blast.Id));
    // Added whatever matched, so a shot that completes nothing still marks its own cell.
    cells.Add(snapPosition);
    return ListOf(cells);
}

std::vector<Vec2Int> MulticolorSnapHighlighter::GetHighlightGridPositions(Vec2Int snapPosition)
{
    OrderedSet<Vec2Int> cells;
    // The lowest row can have a negative y; a minimum of -3 gives a margin of (0, 3).
    Vec2Int margin{0, std::abs(_views.GetMinGridY())};
    if (auto* view = _views.GetTop(snapPosition); view && _positions.IsGridCoordinate(snapPosition, margin))
    {
        BubblesActionsAnalyzeContext context(BubblesUtils::CreateGameField(_views, false, false));
        for (auto& action : _matcher.GetActions(context, view->Id()))
            for (GridItemId id : action->GridItemIds)
                cells.Add(context.GameFieldRepository().GetCoordinate(id));
    }
    // Without a usable bubble, or when the matcher names no items, just the aimed cell is marked.
    if (cells.empty())
        cells.Add(snapPosition);
    return ListOf(cells);
}

std::vector<Vec2Int> ChargeableBoosterHighlighter::GetHighlightGridPositions(Vec2Int snapPosition)
{
    return BubbleGridUtils::GridCoordinatesInRadius(snapPosition, CircleBlastBubblesConfig::Size(_shooterBubbleType));
}

std::vector<Vec2Int> LineBlastBoosterHighlighter::GetHighlightGridPositions(Vec2Int snapPosition)
{
    std::vector<Vec2Int> cells;
    // The end is exclusive. In a row of 11 cells, x = 10 gives 8 to 10 and x = 1 gives 0 to 3.
    int end = std::min(_level.GetRowWidth(snapPosition.y), snapPosition.x + Reach + 1);
    for (int x = std::max(0, snapPosition.x - Reach); x < end; x++)
        cells.push_back({x, snapPosition.y});
    return cells;
}

std::vector<Vec2Int> ColumnBoosterHighlighter::GetHighlightGridPositions(Vec2Int)
{
    if (_framesSinceCalculation <= FramesToKeep)
        return ListOf(_cells);
    _framesSinceCalculation = 0;
    _cells = {};
    for (Vec2 point : _helper.CalculateCollisionPointsBasedOnAim(_aim.Points(), false))
    {
        Vec2Int cell = _positions.GridFromWorldPosition(point);
        // Empty cells and the ceiling get no mark. Many points fall into one cell, and the set
        // keeps it once.
        if (auto* view = _views.GetTop(cell); view && view->Type() != GridItemType::Ceiling)
            _cells.Add(cell);
    }
    return ListOf(_cells);
}
}
