/*
 * Declares the rule that moves golems and rockets on by one state after a shot, and the config
 * that holds its types and their successors. It acts at the analyzer's highest order, which is
 * copied at construction.
 */
#pragma once

#include "actions/bubble_actions_analyzer.h"
#include "actions/matchers/bubble_matchers_execution_order.h"
#include "grid/grid_item_types.h"

namespace velmora
{
struct ChangeGridItemTypeAfterShootGridItemsConfig
{
    // A type added here also needs a case in GetChangeGridItemType, or Match throws
    // std::out_of_range when it meets such an item.
    GridItemTypeSet Types = GridItemTypes::Golems | GridItemTypes::Rockets;
    // What one of these types becomes.
    static GridItemType GetChangeGridItemType(GridItemType type);
};

// After every shot golems open or close, and rockets turn.
class ChangeGridItemTypeAfterShootGridItemsMatcher : public IBubbleMatcher
{
public:
    ChangeGridItemTypeAfterShootGridItemsMatcher(const ChangeGridItemTypeAfterShootGridItemsConfig& config,
                                                 const DestroyableBubblesConfig& destroyable,
                                                 const BubbleActionsAnalyzerConfig& analyzer)
        : _config(config)
        , _destroyable(destroyable)
        , _actionOrder(analyzer.MaxAnalyzeOrder)
    {
    }
    int Order() const override { return BubbleMatchersExecutionOrder::ChangeGridItemTypeAfterShootGridItemsMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;

private:
    // Both configs are held by reference and must outlive the matcher.
    const ChangeGridItemTypeAfterShootGridItemsConfig& _config;
    const DestroyableBubblesConfig& _destroyable;
    int _actionOrder;
};
}
