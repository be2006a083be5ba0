/*
 * Declares the rule by which otters recolour what they cover, together with the config that says
 * which types act as otters. The analyzer's highest order is copied at construction, and Match
 * does nothing at other orders. The finder passed in decides which bubbles lend their colours.
 */
#pragma once

#include "actions/bubble_actions_analyzer.h"
#include "actions/grid_items_finder.h"
#include "actions/matchers/bubble_matchers_execution_order.h"
#include "foundation/logging/dravo_logger.h"

namespace velmora
{
struct ActivateGridItemAfterShootConfig
{
    GridItemTypeSet Types{GridItemType::Otter};
    bool Match(GridItemType type) const { return Types.Contains(type); }
};

// After every shot an otter gives the bubble it plays with another of the colours to be seen.
class ActivateGridItemAfterShootMatcher : public IBubbleMatcher
{
public:
    ActivateGridItemAfterShootMatcher(const ActivateGridItemAfterShootConfig& config,
                                      const DestroyableBubblesConfig& destroyable,
                                      const BubbleActionsAnalyzerConfig& analyzer,
                                      Finder<GridItemId, Finders::VisibleBubbles> visibleBubbles)
        : _config(config)
        , _destroyable(destroyable)
        , _actionOrder(analyzer.MaxAnalyzeOrder)
        , _visibleBubbles(visibleBubbles)
    {
    }
    // This puts it right after the rule that turns golems and rockets, and before
    // DestroyOnChangeGridItemTypeMatcher.
    int Order() const override { return BubbleMatchersExecutionOrder::ActivateGridItemAfterShootMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;

private:
    std::optional<GridItem> GetCoveredGridItem(GridItemId otter, const BubblesGameFieldRepository& field) const;
    std::vector<GridItemColor> DrawColors(GridItemType type, std::vector<GridItemColor> candidates) const;

    // The configs and the finder are held by reference and must outlive the matcher.
    const ActivateGridItemAfterShootConfig& _config;
    const DestroyableBubblesConfig& _destroyable;
    int _actionOrder;
    IGridItemsFinder<GridItemId>& _visibleBubbles;
    DravoLoggerOf<ActivateGridItemAfterShootMatcher> _logger;
};
}
