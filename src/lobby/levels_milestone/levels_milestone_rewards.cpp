/*
 * Finds the milestones the player has reached when the lobby begins, and lines up a gift popup for
 * each that is still to be collected. Initialize unlocks and enqueues; the queue later runs
 * ShowRewardsPopupAsync, which passes GiveRewards to the gift as its callback.
 */
#include "lobby/levels_milestone/levels_milestone_rewards.h"

#include <fmt/format.h>

#include <ranges>

namespace velmora
{
void LevelsMilestoneRewardsController::Initialize()
{
    int level = _user.UserLevel();
    // Unlocks only the milestone the player stands on: with one at 20, this happens at level 20
    // and not at 19 or 21.
    if (auto* next = _milestones.GetNextMilestoneConfig(level); next && next->Level == level)
        _model.UnlockMilestone(level);
    // Also those that they have left behind, the oldest first. A new table may come before their turn does.
    std::vector<LevelsMilestoneConfiguration> reached;
    // Each step asks for the milestone before the one just found, so the walk ends at the first.
    // At level 25 with milestones at 10 and 20 it meets 20, then 10.
    for (auto* one = _milestones.GetPrevMilestoneConfig(level); one;
         one = _milestones.GetPrevMilestoneConfig(one->Level))
        if (_model.IsMilestoneReadyToCollect(one->Level))
            reached.push_back(*one);
    for (auto& one : reached | std::views::reverse)
        _queue.Enqueue([this, one](CancellationToken token) { return ShowRewardsPopupAsync(one, std::move(token)); },
                       LobbyInitializedActionsQueue::LevelsMilestoneReward);
}

Task<> LevelsMilestoneRewardsController::ShowRewardsPopupAsync(LevelsMilestoneConfiguration reached,
                                                               CancellationToken token)
{
    // The callback holds its own copy of the milestone, because it may run after this coroutine's
    // parameter is gone.
    auto gift = Make<GiftProperties>(reached.Goods, [this, reached] { GiveRewards(reached); });
    gift->Heading = fmt::format("You've finished level {}!", reached.Level);
    co_await _popup.OfferAsync(std::move(gift), std::move(token));
}

void LevelsMilestoneRewardsController::GiveRewards(const LevelsMilestoneConfiguration& reached)
{
    // The goods come first: if giving them throws, the milestone isn't marked as collected.
    GiveGift(_goods, reached.Goods, GoodsChangeSubReason::CollectLevelsMilestoneRewards);
    _model.CollectMilestone(reached.Level);
}
}
