#pragma once

#include "actions/bubble_matcher.h"
#include "actions/destroyable_bubbles_config.h"
#include "actions/matchers/bubble_matchers_execution_order.h"
#include "grid/field_queries.h"

namespace velmora
{
// A row blast that is destroyed takes along its whole row.
class RowBlasterMatcher : public IBubbleMatcher
{
public:
    RowBlasterMatcher(const DestroyableBubblesConfig& destroyable,
                      const ExplodeTransparentGridItemTypeConfig& explodeTransparent)
        : _destroyable(destroyable)
        , _explodeTransparent(explodeTransparent)
    {
    }
    int Order() const override { return BubbleMatchersExecutionOrder::RowBlastMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;

    static bool IsRowBlast(GridItemType type) { return type == GridItemType::RowBlast; }
    // Those that a shot in the item's place would touch.
    static GridItemList GetTriggeredRowBlasts(const BubblesGameFieldRepository& field, GridItemId triggeredGridItemId);

private:
    const DestroyableBubblesConfig& _destroyable;
    const ExplodeTransparentGridItemTypeConfig& _explodeTransparent;
};
}
