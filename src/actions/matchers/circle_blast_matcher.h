#pragma once

#include "actions/bubble_matcher.h"
#include "actions/destroyable_bubbles_config.h"
#include "actions/matchers/bubble_matchers_execution_order.h"
#include "grid/field_queries.h"
#include "grid/grid_item_types.h"

namespace velmora
{
struct CircleBlastBubblesConfig
{
    GridItemTypeSet Types = GridItemTypes::CircleBlasts;
    // So many rings of cells go with the blast.
    static int Size(GridItemType type);
};

// A circle blast that is destroyed takes along everything around it. Other blasts among that go off in turn.
class CircleBlastMatcher : public IBubbleMatcher
{
public:
    CircleBlastMatcher(const CircleBlastBubblesConfig& config, const DestroyableBubblesConfig& destroyable,
                       const ExplodeTransparentGridItemTypeConfig& explodeTransparent)
        : _config(config)
        , _destroyable(destroyable)
        , _explodeTransparent(explodeTransparent)
    {
    }
    int Order() const override { return BubbleMatchersExecutionOrder::CircleBlastMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;

    static bool IsCircleBlast(GridItemType type) { return GridItemTypes::CircleBlasts.Contains(type); }
    // The occupied cells that such a blast reaches, the nearest first.
    std::vector<Vec2Int> GetDestroyCoordinates(GridItemType type, Vec2Int centre,
                                               const BubblesGameFieldRepository& field) const;

private:
    const CircleBlastBubblesConfig& _config;
    const DestroyableBubblesConfig& _destroyable;
    const ExplodeTransparentGridItemTypeConfig& _explodeTransparent;
};
}
