/*
 * Lets each destroyed item of the configured types shoot once at a visible place, preferring
 * places at or beside helpers that trigger themselves. The shot is only recorded as a movement
 * here; its generator acts when it lands.
 */
#include "actions/matchers/shoot_as_helper_matcher.h"

#include "actions/context_queries.h"
#include "actions/matchers/cell_chooser.h"
#include "actions/matchers/target_cells.h"

#include <algorithm>

namespace velmora
{
namespace
{
float GetGoodnessOfHelpers(const TargetCells& cells, Vec2Int cell)
{
    auto isHelper = [](GridItemType type) { return TargetCells::SelfTriggeredHelpers.Contains(type); };
    int helpers = std::ranges::any_of(cells.GetGridItemTypes(cell), isHelper);
    int occupied = 0;
    for (auto neighbor : BubbleGridUtils::NeighborsGridCoordinates(cell))
    {
        auto types = cells.GetGridItemTypes(neighbor);
        helpers += std::ranges::any_of(types, isHelper);
        occupied += !types.empty();
    }
    // One helper in or beside the cell gives at least 5 - 1 = 4, cut to 1. Without helpers, five
    // occupied neighbours give 0.9 and four give -1, so a crowded place is second best.
    return std::clamp(static_cast<float>(helpers) * 5 + (occupied >= 5 ? 0.9f : -1.f), -1.f, 1.f);
}
}

void ShootAsHelperMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    auto cannons = GetDestroyedGridItems(context, _destroyable, _config.Types);
    if (cannons.empty())
        return;
    TargetCells cells(context, _destroyable);
    CellChooser chooser(_visiblePlaces, _selector, LuckinessFeatureType::ShootToBubbles, context,
                        context.GameFieldRepository());
    for (auto& cannon : cannons)
    {
        // Only a test: the cannon is marked below, once its shot is recorded.
        if (context.IsHandledMatcherGridItemId(this, cannon.Id))
            continue;
        auto target = chooser.Choose([&](Vec2Int cell) { return GetGoodnessOfHelpers(cells, cell); });
        // Without a target the remaining cannons are given up too, but stay unmarked, so a later
        // run can still fire them.
        if (!target)
            return;
        context.AddAction(
            std::make_shared<ProjectileMovementBubbleActionVo>(cannon.Id, cannon.Id, std::vector{*target}, _generator));
        context.HandledMatcherGridItemId(this, cannon.Id);
    }
}
}
