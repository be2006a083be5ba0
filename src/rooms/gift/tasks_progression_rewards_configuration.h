#pragma once

#include "economy/achievements/achievement_configuration.h"

namespace velmora
{
// What is in the gift for each finished room: the achievements for reaching its day say it.
class TasksProgressionRewardsConfiguration
{
public:
    explicit TasksProgressionRewardsConfiguration(IAchievementsConfigurationService* achievements)
        : _achievements(achievements)
    {
    }

    // Nothing when no row names the room.
    GoodsPayloads GetGoods(int roomIndex) const;

private:
    IAchievementsConfigurationService* _achievements;
};
}
