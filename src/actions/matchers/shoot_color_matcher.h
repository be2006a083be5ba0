/*
 * Declares a rule that shares its choice: Match writes the colour it picked into the
 * ShootColorModel, which lives outside, while the config is only read. The collaborators are held
 * by reference and must outlive the matcher.
 */
#pragma once

#include "actions/bubble_matcher.h"
#include "actions/destroyable_bubbles_config.h"
#include "actions/grid_items_finder.h"
#include "actions/matchers/bubble_matchers_execution_order.h"
#include "actions/matchers/projectile_action_generators.h"
#include "actions/shoot_color_model.h"

namespace velmora
{
// A disco ball shoots at every bubble of the shot's colour that can be seen.
class ShootColorMatcher : public IBubbleMatcher
{
public:
    ShootColorMatcher(const DestroyableBubblesConfig& destroyable, ShootColorModel& color,
                      SingleCellProjectileActionGenerator& generator,
                      Finder<GridItemId, Finders::VisibleBubbles> visibleBubbles)
        : _destroyable(destroyable)
        , _color(color)
        , _generator(generator)
        , _visibleBubbles(visibleBubbles)
    {
    }
    int Order() const override { return BubbleMatchersExecutionOrder::ShootColorMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;

private:
    const DestroyableBubblesConfig& _destroyable;
    ShootColorModel& _color;
    SingleCellProjectileActionGenerator& _generator;
    // Finds ids rather than cells, because Match has to look up whether each bubble is about to
    // move.
    IGridItemsFinder<GridItemId>& _visibleBubbles;
};
}
