#include "lobby/levels_milestone/levels_milestone_rewards.h"

#include <fmt/format.h>

namespace velmora
{
void LevelsMilestoneRewardsController::Initialize()
{
    int level = _user.UserLevel();
    if (auto* next = _milestones.GetNextMilestoneConfig(level); next && next->Level == level)
        _model.UnlockMilestone(level);
    // The oldest first: they may have left before they had it.
    const LevelsMilestoneConfiguration* reached = nullptr;
    for (auto* one = _milestones.GetPrevMilestoneConfig(level); one;
         one = _milestones.GetPrevMilestoneConfig(one->Level))
        if (_model.IsMilestoneReadyToCollect(one->Level))
            reached = one;
    if (!reached)
        return;
    // A new table may come while the popup is open.
    _reached = *reached;
    _queue.Enqueue([this](CancellationToken token) { return ShowRewardsPopupAsync(std::move(token)); },
                   LobbyInitializedActionsQueue::LevelsMilestoneReward);
}

Task<> LevelsMilestoneRewardsController::ShowRewardsPopupAsync(CancellationToken token)
{
    auto gift = Make<GiftProperties>(_reached.Goods, [this] { GiveRewards(); });
    gift->Heading = fmt::format("You've finished level {}!", _reached.Level);
    co_await _popup.OfferAsync(std::move(gift), std::move(token));
}

void LevelsMilestoneRewardsController::GiveRewards()
{
    GiveGift(_goods, _reached.Goods, GoodsChangeSubReason::CollectLevelsMilestoneRewards);
    _model.CollectMilestone(_reached.Level);
}
}
