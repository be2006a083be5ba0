#include "lobby/levels_milestone/levels_milestone_rewards.h"

#include "engine/widgets/label.h"
#include "ui/presenter_waits.h"

#include <fmt/format.h>

namespace velmora
{
Task<> LevelsMilestoneRewardsPopupPresenter::ShowRewardsPopup(int level, GoodsPayloads goods, CancellationToken token)
{
    auto properties = std::make_shared<LevelsMilestoneRewardsPopupProperties>();
    properties->MilestoneLevel = level;
    properties->Goods = std::move(goods);
    co_await TryInstantiateAndOpenWindowAsync(properties, {}, token);
}

void LevelsMilestoneRewardsPopupPresenter::InitView()
{
    auto view = View();
    auto text = fmt::format("You've finished level {}!", Properties()->MilestoneLevel);
    view->Object().Find("Frame/Heading")->Require<Label>().SetText(text);
    view->SetRewards(TaskProgressionGoodsPayload::Convert(Properties()->Goods), &_views, &_targets);
    Listen(view->CollectClicked, &LevelsMilestoneRewardsPopupPresenter::OnCollectClicked);
}

Task<> LevelsMilestoneRewardsPopupPresenter::CollectAsync()
{
    Tell("A milestone's gift is collected", CollectButtonClicked);
    co_await View()->HideRewardsAsync();
    Tell("A milestone's gift is given", CollectEffectCompleted);
    OnContinueButtonClicked();
}

void LevelsMilestoneRewardsController::Initialize()
{
    int level = _user.UserLevel();
    if (auto* next = _milestones.GetNextMilestoneConfig(level); next && next->Level == level)
        _model.UnlockMilestone(level);
    auto* previous = _milestones.GetPrevMilestoneConfig(level);
    if (!previous || !_model.IsMilestoneReadyToCollect(previous->Level))
        return;
    // A new table may come while the popup is open.
    _reached = *previous;
    _queue.Enqueue([this](CancellationToken token) { return ShowRewardsPopupAsync(std::move(token)); },
                   LobbyInitializedActionsQueue::LevelsMilestoneReward);
    _popup.CollectEffectCompleted.Add(this, &LevelsMilestoneRewardsController::OnCollectEffectCompleted);
}

Task<> LevelsMilestoneRewardsController::ShowRewardsPopupAsync(CancellationToken token)
{
    co_await _popup.ShowRewardsPopup(_reached.Level, _reached.Goods, token);
    co_await WaitWindowClosedAsync(_popup, token);
}

void LevelsMilestoneRewardsController::OnCollectEffectCompleted()
{
    _goods.AddGoods(_reached.Goods, GoodsChangeReason::Bonus, GoodsChangeSubReason::CollectLevelsMilestoneRewards);
    _model.CollectMilestone(_reached.Level);
}
}
