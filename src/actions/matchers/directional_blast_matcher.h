/*
 * Declares the line blast of rockets and the mapping from rocket type to direction. Destroyed
 * rockets are found through the actions in the context, so a rocket hit by another one's line can
 * fire when the matcher runs again on the extended actions. The pop names the rocket as its
 * trigger.
 */
#pragma once

#include "actions/bubble_matcher.h"
#include "actions/destroyable_bubbles_config.h"
#include "actions/matchers/bubble_matchers_execution_order.h"
#include "grid/field_queries.h"
#include "grid/grid_item_types.h"
#include "grid/hexagonal_direction_helper.h"

namespace velmora
{
struct DirectionalBlastConfig
{
    // Each type in this set must be known to DirectionConfig::GetDirection, which throws for
    // others.
    GridItemTypeSet Types = GridItemTypes::Rockets;
    bool IsDirectionalBlast(GridItemType type) const { return Types.Contains(type); }
};

// Where a rocket flies.
struct DirectionConfig
{
    static HexagonalDirections GetDirection(GridItemType type);
};

// A rocket that is destroyed takes along everything in its way.
class DirectionalBlastMatcher : public IBubbleMatcher
{
public:
    DirectionalBlastMatcher(const DestroyableBubblesConfig& destroyable, const DirectionalBlastConfig& config,
                            const HexagonalDirectionHelper& lines,
                            const ExplodeTransparentGridItemTypeConfig& explodeTransparent,
                            const DirectionConfig& directions)
        : _destroyable(destroyable)
        , _config(config)
        , _lines(lines)
        , _explodeTransparent(explodeTransparent)
        , _directions(directions)
    {
    }
    int Order() const override { return BubbleMatchersExecutionOrder::DirectionalBlastMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;

private:
    // The matcher keeps references to all five collaborators, so they must outlive it.
    const DestroyableBubblesConfig& _destroyable;
    const DirectionalBlastConfig& _config;
    const HexagonalDirectionHelper& _lines;
    const ExplodeTransparentGridItemTypeConfig& _explodeTransparent;
    const DirectionConfig& _directions;
};
}
