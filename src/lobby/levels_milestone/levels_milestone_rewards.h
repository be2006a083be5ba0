/*
 * Connects the milestone table, the record of what was collected and the lobby's queue, so that
 * rewards are offered one popup at a time. The controller does its whole search in Initialize and
 * afterwards acts only through the tasks it left in the queue. Those tasks point back to it, so it
 * has to live as long as they may run.
 */
#pragma once

#include "economy/rewards/gift_presenter.h"
#include "lobby/levels_milestone/levels_milestone_configuration.h"
#include "lobby/levels_milestone/levels_milestone_model.h"
#include "ui/lobby/lobby_initialized_actions_queue.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// Differs from its base only in the screen it opens. Being a type of its own, it can be asked for
// by the controller's constructor.
class LevelsMilestoneRewardsPopupPresenter : public GiftPresenter
{
public:
    explicit LevelsMilestoneRewardsPopupPresenter(const GiftParts& parts)
        : GiftPresenter(parts, ScreenIds::LevelsMilestoneRewardsPopup)
    {
    }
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
    // Takes the milestone by value: a coroutine keeps its parameters across waits, while a
    // reference could outlive what it points to.
    Task<> ShowRewardsPopupAsync(LevelsMilestoneConfiguration reached, CancellationToken token);
    void GiveRewards(const LevelsMilestoneConfiguration& reached);

    LevelsMilestoneModel& _model;
    ILevelsMilestoneConfigurationService& _milestones;
    LobbyInitializedActionsQueue& _queue;
    LevelsMilestoneRewardsPopupPresenter& _popup;
    IUserModel& _user;
    GoodsService& _goods;
};
}
