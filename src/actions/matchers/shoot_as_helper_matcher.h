/*
 * Declares a matcher that is wired up wholly through its constructor: the configs say what is
 * destroyed and which types count as cannons, a finder supplies places, a selector is there for
 * choosing, and a generator for the blasts. It owns none of these and keeps only references, so
 * they must outlive it.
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
struct ShootAsHelperConfig
{
    GridItemTypeSet Types = GridItemTypes::Cannons;
    bool IsShootingBubble(GridItemType type) const { return Types.Contains(type); }
};

// A cannon that is destroyed fires a blast into the grid, best where many bubbles stand together.
class ShootAsHelperMatcher : public IBubbleMatcher
{
public:
    ShootAsHelperMatcher(const DestroyableBubblesConfig& destroyable, const ShootAsHelperConfig& config,
                         CircleBlastProjectileActionGenerator& generator,
                         Finder<Vec2Int, Finders::VisiblePlaces> visiblePlaces, IOptionSelector& selector)
        : _destroyable(destroyable)
        , _config(config)
        , _generator(generator)
        , _visiblePlaces(visiblePlaces)
        , _selector(selector)
    {
    }
    // The value comes from the list shared by the matchers, so moving this rule means changing it
    // there.
    int Order() const override { return BubbleMatchersExecutionOrder::ShootingHelperMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;

private:
    const DestroyableBubblesConfig& _destroyable;
    const ShootAsHelperConfig& _config;
    CircleBlastProjectileActionGenerator& _generator;
    IGridItemsFinder<Vec2Int>& _visiblePlaces;
    IOptionSelector& _selector;
};
}
