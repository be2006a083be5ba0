#pragma once

#include "economy/achievements/achievement_configuration.h"
#include "economy/rewards/task_progression_goods_payload.h"

namespace velmora
{
// What is in the gift for each finished room.
class ITasksProgressionRewardsConfiguration
{
public:
    virtual ~ITasksProgressionRewardsConfiguration() = default;
    virtual std::vector<TaskProgressionGoodsPayload> GetRewards(int roomIndex) const = 0;
};

// The achievements for reaching a room's day say it.
class TasksProgressionRewardsConfiguration : public ITasksProgressionRewardsConfiguration
{
public:
    explicit TasksProgressionRewardsConfiguration(IAchievementsConfigurationService* achievements)
        : _achievements(achievements)
    {
    }

    // Nothing when no row names the room.
    GoodsPayloads GetGoods(int roomIndex) const;
    std::vector<TaskProgressionGoodsPayload> GetRewards(int roomIndex) const override
    {
        return TaskProgressionGoodsPayload::Convert(GetGoods(roomIndex));
    }

private:
    IAchievementsConfigurationService* _achievements;
};
}
