#pragma once

#include "economy/pre_level_boosters/pre_level_boosters_config_service.h"
#include "engine/container/lifecycle.h"
#include "level/initial_grid/bubble_level_initial_grid_items.h"
#include "round/animations/bubble_level_container_controller.h"
#include "round/intro/level_intro_scroll.h"
#include "round/layout/bubble_replacer.h"
#include "round/pre_level_boosters/i_pre_level_booster_controller.h"

#include <map>

namespace velmora
{
// While the grid passes by at the beginning of a level, some of its bubbles turn into blasts, each as its row comes in
// sight. The grid stays out of the way of that: it looks for its place again when the passing-by is over.
class BagOfBlastsPreLevelBoosterController : public IPreLevelBoosterController, public IDisposable
{
public:
    BagOfBlastsPreLevelBoosterController(const BubbleLevelVo& level, const BubbleLevelInitialGridItems& initialGrid,
                                         LevelIntroScroll& introScroll,
                                         const PreLevelBoostersConfigService& configuration,
                                         const BubbleViewsRepository& views, BubbleReplacer& replacer,
                                         IBubbleLevelContainerController& container)
        : _level(level)
        , _initialGrid(initialGrid)
        , _introScroll(introScroll)
        , _configuration(configuration)
        , _views(views)
        , _replacer(replacer)
        , _container(container)
    {
    }

    void OnLevelStart() override;
    PreLevelBooster BoosterType() const override { return PreLevelBooster::BagOfBlasts; }
    void Dispose() override;

private:
    int CountToSpawn() const;
    void OnRowScrolledIntoView(int row);
    void OnScrollFinished() { _containerStands.Dispose(); }

    const BubbleLevelVo& _level;
    const BubbleLevelInitialGridItems& _initialGrid;
    LevelIntroScroll& _introScroll;
    const PreLevelBoostersConfigService& _configuration;
    const BubbleViewsRepository& _views;
    BubbleReplacer& _replacer;
    IBubbleLevelContainerController& _container;

    std::map<int, std::vector<Ref<IBubbleView>>> _rowToBubblesToReplaceWithBlasts;
    std::vector<Ref<IBubbleView>> _boostersToReplaceWith; // one for each of them
    Disposable _containerStands;
};
}
