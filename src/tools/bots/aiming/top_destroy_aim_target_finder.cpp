/*
 * Rates a shot by how many bubbles the game's rules would remove after it. The analyzer runs while
 * FindBestShot has the probe on the field, and its actions are searched for those that take
 * bubbles away.
 */
#include "tools/bots/aiming/top_destroy_aim_target_finder.h"

#include "grid/bubbles_utils.h"

namespace velmora
{
std::optional<AutomatedTestLevelTargetVo>
TopDestroyAimTargetFinder::GetTarget(const std::vector<GridItemType>& shooterTypes, const Edges& edges,
                                     const BubbleViewsRepository& views)
{
    auto field = BubblesUtils::CreateGameField(views, false, false);
    auto best = FindBestShot(field, shooterTypes, edges, _sizes,
                             [&](GridItemId probe) { return CountDestroyed(field, probe); });
    // A best score of 0 comes back as nothing, and then the match finder chooses from the same
    // shots.
    return best ? best : _otherwise.GetTarget(shooterTypes, edges, views);
}

// Without the shot itself: else one that ends beside nothing, and drops, would be worth something.
int TopDestroyAimTargetFinder::CountDestroyed(const BubblesGameFieldRepository& field, GridItemId probe)
{
    constexpr int FirstSteps = 1;
    BubblesActionsAnalyzeContext context(field.DecorateAsExcept({}));
    // A set, so that a bubble named by several actions counts once.
    GridItemIdSet gone;
    for (auto& action : _analyzer.Analyze(probe, context, FirstSteps))
        if (action->ActionType == BubbleActionType::Pop || action->ActionType == BubbleActionType::SequentialPop ||
            action->ActionType == BubbleActionType::Fall)
            gone.AddAll(action->GridItemIds);
    gone.Remove(probe);
    return gone.size();
}
}
