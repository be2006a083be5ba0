#pragma once

#include "economy/rewards/reward_targets.h"
#include "economy/rewards/tasks_progression_reward_item_view_provider.h"
#include "engine/container/lifecycle.h"
#include "rooms/gift/tasks_progression_rewards_configuration.h"
#include "rooms/model/room_model.h"
#include "rooms/tasks/i_tasks_progression_checkpoint_reached_popup_presenter.h"

// A gift for rooms that stand alone, without coins, lives or their counters.
namespace velmora
{
enum class TaskProgressionDebugGoodsTypes : int
{
    GoodMood,
    Happiness
};

struct TasksProgressionDebugRewardItemViewEntry
{
    TaskProgressionDebugGoodsTypes GoodsType = TaskProgressionDebugGoodsTypes::GoodMood;
    Template<TasksProgressionRewardItemView> TasksProgressionRewardItemViewTemplate;

    static void Describe(Fields<TasksProgressionDebugRewardItemViewEntry>& fields);
};

class TasksProgressionDebugRewardItemViewProvider : public ITasksProgressionRewardItemViewProvider
{
public:
    explicit TasksProgressionDebugRewardItemViewProvider(std::vector<TasksProgressionDebugRewardItemViewEntry> entries)
        : _entries(std::move(entries))
    {
    }
    Template<TasksProgressionRewardItemView> GetTemplate(const std::string& goodsType,
                                                         const std::optional<std::string>&) const override;

private:
    std::vector<TasksProgressionDebugRewardItemViewEntry> _entries;
};

class TasksProgressionCheckpointReachedPopupDebugTargetsProvider
    : public ITasksProgressionCheckpointReachedPopupTargetsProvider
{
public:
    Vec2 GetTargetPosition(const std::string& goodsType) override;
};

class TasksProgressionDebugRewardsConfiguration : public ITasksProgressionRewardsConfiguration
{
public:
    std::vector<TaskProgressionGoodsPayload> GetRewards(int) const override;
};

// A gift that was left lying is there again at once.
class TasksProgressionDebugRewardsRestorer : public IInitializable
{
public:
    TasksProgressionDebugRewardsRestorer(RoomModel& model, ITasksProgressionCheckpointReachedPopupPresenter& gift)
        : _model(model)
        , _gift(gift)
    {
    }
    void Initialize() override
    {
        if (_model.IsRoomFinished() && !_model.RoomRewardsCollected())
            _gift.ShowPopup(_model.ActiveRoomConfig().RoomIndex);
    }

private:
    RoomModel& _model;
    ITasksProgressionCheckpointReachedPopupPresenter& _gift;
};
}
