#include "rooms/gift/tasks_progression_rewards_configuration.h"

namespace velmora
{
GoodsPayloads TasksProgressionRewardsConfiguration::GetGoods(int roomIndex) const
{
    GoodsPayloads goods;
    if (!_achievements)
        return goods;
    // Days are counted from 1.
    for (auto& row : _achievements->GetConfigurations<RoomsDayProgressAchievementUnlockCondition>())
        if (std::get<RoomsDayProgressAchievementUnlockCondition>(row.UnlockCondition).DayIndex == roomIndex + 1)
            std::ranges::copy(row.Goods, std::back_inserter(goods));
    return goods;
}
}
