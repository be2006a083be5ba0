#pragma once

#include "actions/bubble_actions_analyzer.h"
#include "actions/matchers/bubble_matchers_installer.h"
#include "actions/matchers/falling_bubbles_checker.h"
#include "actions/paint/paint_matcher.h"
#include "engine/container/container.h"
#include "level/difficulty/option_selector.h"
#include "level/initial_grid/bubble_level_initial_grid_items.h"
#include "shooting/aim/column_booster_matcher.h"
#include "shooting/aim/i_column_booster_helper.h"
#include "shooting/bubble_shooter_model.h"
#include "tests/grid/test_level.h"

namespace velmora
{
// Chooses the best for the player, the first of equals: so a picture tells what the rules prefer.
struct AlwaysLucky : IOptionSelector
{
    int ChooseOption(const std::vector<float>& goodness, LuckinessFeatureType) override
    {
        return static_cast<int>(std::ranges::max_element(goodness) - goodness.begin());
    }
};

// The column blast flies straight up from the cell that was aimed at.
struct StraightUp : IColumnBoosterHelper
{
    std::vector<Vec2> CalculateCollisionPointsBasedOnAim(const std::vector<Vec2>& aimPoints, bool) const override
    {
        return aimPoints;
    }
    OrderedSet<Vec2Int> GetGridPositions(const std::vector<Vec2>& aimPoints,
                                         const std::function<bool(Vec2Int)>& isGrid) const override
    {
        OrderedSet<Vec2Int> cells;
        for (Vec2Int cell(aimPoints.at(0).x, aimPoints.at(0).y); isGrid(cell); cell.y--)
            cells.Add(cell);
        return cells;
    }
};

// The rules of the game as a level binds them, for a level that begins with one of everything. Poison
// spreads, or ice when there is a frost potion.
struct GameRules
{
    TestLevel Level;
    std::shared_ptr<Container> Services = Container::Create("Level");

    explicit GameRules(bool hasFrostPotion = false)
    {
        Services->BindInstance(std::ref(Level)).As<IBubbleLevelVo, IDynamicBubbleGameSettings, IBubbleGameSettings>();
        Services->BindInstance(std::ref(Level.Positions)).As<IBubbleDynamicUtils>();
        Services->Bind<AlwaysLucky>().As<IOptionSelector>();
        Services->Bind<StraightUp>().As<IColumnBoosterHelper>();
        Services->Bind<ColumnBoosterMatcher>().As<IBoosterMatcher>().AsSelf();
        Services->Bind<BubbleShooterModel>();
        Services->Bind<FallingBubblesChecker>();
        Services->Bind<BubbleActionsAnalyzerConfig>();

        BubblesGameFieldRepository grid;
        for (auto type : GridItemTypes::All)
            if (type != GridItemType::FrostPotion || hasFrostPotion)
                grid.Add({}, {static_cast<std::uint64_t>(type)}, type);
        Services->BindInstance(BubbleLevelInitialGridItems(std::move(grid)));
        BubbleMatchersInstaller().InstallBindings(*Services);
        Services->Bind<PaintAvailableColorsModel>();
        Services->Bind<PaintMatcher>().As<IBubbleMatcher>().AsSelf();
    }

    // Only these.
    template <class... Rules>
    All<IBubbleMatcher> Take()
    {
        return {&Services->Resolve<Rules>()...};
    }
    All<IBubbleMatcher> TakeAll() { return Services->ResolveAll<IBubbleMatcher>(); }
};
}
