#pragma once

#include "economy/rewards/gift_presenter.h"
#include "rooms/gift/tasks_progression_rewards_configuration.h"
#include "rooms/tasks/i_tasks_progression_checkpoint_reached_popup_presenter.h"

namespace velmora
{
class TasksProgressionCheckpointReachedPopupPresenter : public GiftPresenter,
                                                        public ITasksProgressionCheckpointReachedPopupPresenter
{
public:
    TasksProgressionCheckpointReachedPopupPresenter(const GiftParts& parts,
                                                    ITasksProgressionRewardsConfiguration& rewards,
                                                    CancellationToken lifetimeToken)
        : GiftPresenter(parts, "TasksProgressionCheckpointReachedPopup")
        , _rewards(rewards)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    Event<> CollectButtonClicked; // the goods are to be given

    void ShowPopup(int roomIndex) override;

protected:
    void OnRewardsArrived() override;

private:
    Task<> ShowPopupAsync(int roomIndex);

    ITasksProgressionRewardsConfiguration& _rewards;
    CancellationToken _lifetimeToken;
};
}
