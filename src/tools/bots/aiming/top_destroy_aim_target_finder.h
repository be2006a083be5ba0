#pragma once

#include "actions/bubble_actions_analyzer.h"
#include "tools/bots/aiming/top_match_aim_target_finder.h"

namespace velmora
{
// Thinks each shot through by the game's own rules and takes the one after which the most is gone. When nothing would
// go, it prepares a match as others do.
class TopDestroyAimTargetFinder : public IAimTargetFinder
{
public:
    TopDestroyAimTargetFinder(BubbleActionsAnalyzer& analyzer, const IDynamicBubbleGameSettings& sizes,
                              const SameColorBubblesMatcher& matcher)
        : _analyzer(analyzer)
        , _sizes(sizes)
        , _otherwise(matcher, sizes)
    {
    }
    std::optional<AutomatedTestLevelTargetVo> GetTarget(const std::vector<GridItemType>& shooterTypes,
                                                        const Edges& edges,
                                                        const BubbleViewsRepository& views) override;

private:
    int CountDestroyed(const BubblesGameFieldRepository& field, GridItemId probe);

    BubbleActionsAnalyzer& _analyzer;
    const IDynamicBubbleGameSettings& _sizes;
    TopMatchAimTargetFinder _otherwise;
};
}
