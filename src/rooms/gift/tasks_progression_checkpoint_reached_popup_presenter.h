#pragma once

#include "account/user_model.h"
#include "economy/rewards/gift_window.h"
#include "economy/rewards/reward_sounds.h"
#include "engine/events/signal_bus.h"
#include "rooms/gift/tasks_progression_rewards_configuration.h"
#include "rooms/tasks/i_tasks_progression_checkpoint_reached_popup_presenter.h"
#include "ui/windows/base_window_presenter.h"

namespace velmora
{
class TasksProgressionCheckpointReachedPopupPresenter : public BaseWindowPresenter<GiftWindow>,
                                                        public ITasksProgressionCheckpointReachedPopupPresenter
{
public:
    TasksProgressionCheckpointReachedPopupPresenter(UIFrame& frame, ITasksProgressionRewardsConfiguration& rewards,
                                                    ITasksProgressionRewardItemViewProvider& views,
                                                    ITasksProgressionCheckpointReachedPopupTargetsProvider& targets,
                                                    IUserModel& user, SignalBus& signalBus,
                                                    CancellationToken lifetimeToken)
        : BaseWindowPresenter(frame, "TasksProgressionCheckpointReachedPopup")
        , _rewards(rewards)
        , _views(views)
        , _targets(targets)
        , _user(user)
        , _signalBus(signalBus)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    Event<> CollectButtonClicked; // the goods are to be given

    void ShowPopup(int roomIndex) override;

protected:
    void InitView() override;

private:
    void OnGiftEvent(const std::string& name) { PlayGiftSound(_signalBus, name); }
    void OnRewardCollected(std::string goodsType) { PlayRewardSound(_signalBus, goodsType); }
    void OnCollectClicked() { Forget(CollectAsync()); }
    Task<> ShowPopupAsync();
    Task<> CollectAsync();

    ITasksProgressionRewardsConfiguration& _rewards;
    ITasksProgressionRewardItemViewProvider& _views;
    ITasksProgressionCheckpointReachedPopupTargetsProvider& _targets;
    IUserModel& _user;
    SignalBus& _signalBus;
    CancellationToken _lifetimeToken;
    int _roomIndex = 0;
};
}
