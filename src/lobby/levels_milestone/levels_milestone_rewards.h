#pragma once

#include "account/user_model.h"
#include "economy/goods/goods_service.h"
#include "economy/rewards/gift_window.h"
#include "lobby/levels_milestone/levels_milestone_configuration.h"
#include "lobby/levels_milestone/levels_milestone_model.h"
#include "ui/lobby/lobby_initialized_actions_queue.h"
#include "ui/windows/base_window_presenter.h"

namespace velmora
{
struct LevelsMilestoneRewardsPopupProperties : WindowProperties
{
    int MilestoneLevel = 0;
    GoodsPayloads Goods;
};

class LevelsMilestoneRewardsPopupPresenter
    : public BaseWindowPresenter<GiftWindow, LevelsMilestoneRewardsPopupProperties>
{
public:
    LevelsMilestoneRewardsPopupPresenter(UIFrame& frame, ITasksProgressionRewardItemViewProvider& views,
                                         ITasksProgressionCheckpointReachedPopupTargetsProvider& targets)
        : BaseWindowPresenter(frame, "LevelsMilestoneRewardsPopup")
        , _views(views)
        , _targets(targets)
    {
    }

    Event<> CollectButtonClicked;
    Event<> CollectEffectCompleted; // the reward is to be given

    Task<> ShowRewardsPopup(int level, GoodsPayloads goods, CancellationToken token);

protected:
    void InitView() override;

private:
    void OnCollectClicked() { Forget(CollectAsync()); }
    Task<> CollectAsync();

    ITasksProgressionRewardItemViewProvider& _views;
    ITasksProgressionCheckpointReachedPopupTargetsProvider& _targets;
};

// Hands out what a milestone is worth, when the player comes home from it.
class LevelsMilestoneRewardsController : public IInitializable
{
public:
    LevelsMilestoneRewardsController(LevelsMilestoneModel& model, ILevelsMilestoneConfigurationService& milestones,
                                     LobbyInitializedActionsQueue& queue, LevelsMilestoneRewardsPopupPresenter& popup,
                                     IUserModel& user, GoodsService& goods)
        : _model(model)
        , _milestones(milestones)
        , _queue(queue)
        , _popup(popup)
        , _user(user)
        , _goods(goods)
    {
    }
    void Initialize() override;

private:
    Task<> ShowRewardsPopupAsync(CancellationToken token);
    void OnCollectEffectCompleted();

    LevelsMilestoneModel& _model;
    ILevelsMilestoneConfigurationService& _milestones;
    LobbyInitializedActionsQueue& _queue;
    LevelsMilestoneRewardsPopupPresenter& _popup;
    IUserModel& _user;
    GoodsService& _goods;
    LevelsMilestoneConfiguration _reached;
};
}
