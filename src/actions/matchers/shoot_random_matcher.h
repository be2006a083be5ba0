/*
 * Declares which destroyed items shoot and how often, and the matcher that fires for them.
 * ShootingBubblesConfig settles both by type: the matcher takes the types to collect from it, then
 * the number of shots for each. The matcher only borrows its collaborators, which must outlive it.
 */
#pragma once

#include "actions/bubble_matcher.h"
#include "actions/destroyable_bubbles_config.h"
#include "actions/grid_items_finder.h"
#include "actions/matchers/bubble_matchers_execution_order.h"
#include "actions/matchers/projectile_action_generators.h"
#include "level/difficulty/option_selector.h"

namespace velmora
{
struct ShootingBubblesConfig
{
    GridItemTypeSet Types = GridItemTypes::ColorButterflies | GridItemTypes::EnergyBubbles;
    bool IsShooting(GridItemType type) const { return Types.Contains(type); }
    // Doesn't look at Types: whatever isn't an energy bubble gets one shot, so ask only about
    // types that IsShooting accepts.
    static int ShotsCount(GridItemType type) { return GridItemTypes::EnergyBubbles.Contains(type) ? 3 : 1; }
};

// Butterflies and energy bubbles that are destroyed fly at other bubbles, and pop the group of each.
class ShootRandomMatcher : public IBubbleMatcher
{
public:
    ShootRandomMatcher(const ShootingBubblesConfig& config, const DestroyableBubblesConfig& destroyable,
                       Finder<Vec2Int, Finders::VisiblePlaces> visiblePlaces,
                       SameColorNeighborCellProjectileActionGenerator& generator, IOptionSelector& selector)
        : _config(config)
        , _destroyable(destroyable)
        , _visiblePlaces(visiblePlaces)
        , _generator(generator)
        , _selector(selector)
    {
    }
    int Order() const override { return BubbleMatchersExecutionOrder::ShootRandomMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;

private:
    const ShootingBubblesConfig& _config;
    const DestroyableBubblesConfig& _destroyable;
    IGridItemsFinder<Vec2Int>& _visiblePlaces;
    SameColorNeighborCellProjectileActionGenerator& _generator;
    IOptionSelector& _selector;
};
}
