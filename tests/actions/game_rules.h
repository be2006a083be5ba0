#pragma once

#include "actions/bubble_actions_analyzer.h"
#include "actions/matchers/bubble_matchers_installer.h"
#include "actions/matchers/falling_bubbles_checker.h"
#include "actions/matchers/spread_grid_items_config.h"
#include "engine/container/container.h"
#include "level/initial_grid/bubble_level_initial_grid_items.h"
#include "tests/grid/test_level.h"

namespace velmora
{
// The rules of the game as a level binds them, for a level that begins with one of everything.
struct GameRules
{
    TestLevel Level;
    std::shared_ptr<Container> Services = Container::Create("Level");

    explicit GameRules(bool hasFrostPotion = false)
    {
        Services->BindInstance(std::ref(Level)).As<IBubbleLevelVo, IDynamicBubbleGameSettings, IBubbleGameSettings>();
        Services->BindInstance(std::ref(Level.Positions)).As<IBubbleDynamicUtils>();
        Services->Bind<FallingBubblesChecker>();
        Services->Bind<BubbleActionsAnalyzerConfig>();
        Services->BindInstance(SpreadGridItemsConfig(hasFrostPotion));

        BubblesGameFieldRepository grid;
        for (auto type : GridItemTypes::All)
            grid.Add({}, {static_cast<std::uint64_t>(type)}, type);
        Services->BindInstance(BubbleLevelInitialGridItems(std::move(grid)));
        BubbleMatchersInstaller().InstallBindings(*Services);
    }

    // Only these.
    template <class... Rules>
    All<IBubbleMatcher> Take()
    {
        return {&Services->Resolve<Rules>()...};
    }
};
}
