/*
 * Gives each destroyed shooter a projectile action whose targets come from one CellChooser. Match
 * clears its earlier actions, takes a forecast of the cells in TargetCells, and lets the chooser
 * weigh them through GetGoodnessOfMatches, whose scores run from -1 to 1.
 */
#include "actions/matchers/shoot_random_matcher.h"

#include "actions/context_queries.h"
#include "actions/matchers/cell_chooser.h"
#include "actions/matchers/target_cells.h"

#include <algorithm>

namespace velmora
{
namespace
{
float GetGoodnessOfMatches(const TargetCells& cells, Vec2Int cell)
{
    auto types = cells.GetGridItemTypes(cell);
    auto top = TargetCells::GetTopGridItemType(types);
    int matches = cells.GetMatchesCount(cell, top);
    // Three matching neighbours give 0.8 and five give 1; without any the cell gets the lowest
    // score.
    float goodness = matches < 1 ? -1.f : static_cast<float>(matches) / 10 + 0.5f;
    // Adding 5 outweighs all the rest: even -1 becomes 4, or 3.8 with a closed golem, and is
    // clamped to 1.
    if (TargetCells::SelfTriggeredHelpers.Contains(top))
        goodness += 5;
    if (std::ranges::count(types, GridItemType::GolemClosed) > 0)
        goodness -= 0.2f;
    return std::clamp(goodness, -1.f, 1.f);
}
}

void ShootRandomMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    context.RemoveActionOwnerActions(this);
    auto shooting = GetDestroyedGridItems(context, _destroyable, _config.Types);
    if (shooting.empty())
        return;
    TargetCells cells(context, _destroyable);
    // Scores can be kept, since TargetCells gathers what leaves and arrives just once, in its
    // constructor.
    OrderedMap<Vec2Int, float> known; // most cells are weighed for every shot
    auto goodness = [&](Vec2Int cell)
    {
        auto* before = known.Find(cell);
        return before ? *before : known.FindOrAdd(cell, GetGoodnessOfMatches(cells, cell));
    };
    CellChooser chooser(_visiblePlaces, _selector, LuckinessFeatureType::ShootToBubbles, context,
                        context.GameFieldRepository());
    for (auto& shooter : shooting)
    {
        std::vector<Vec2Int> targets;
        for (int i = 0; i < _config.ShotsCount(shooter.Type); i++)
            if (auto target = chooser.Choose(goodness))
                targets.push_back(*target);
        if (targets.empty())
            return;
        auto shots =
            std::make_shared<ProjectileMovementBubbleActionVo>(shooter.Id, shooter.Id, std::move(targets), _generator);
        context.AddOwnAction(this, shots);
    }
}
}
