#include "rooms/debug/tasks_progression_debug_rewards.h"

#include <fmt/format.h>

namespace velmora
{
void TasksProgressionDebugRewardItemViewEntry::Describe(Fields<TasksProgressionDebugRewardItemViewEntry>& fields)
{
    using Entry = TasksProgressionDebugRewardItemViewEntry;
    fields("goodsType", &Entry::GoodsType)("template", &Entry::TasksProgressionRewardItemViewTemplate);
}

Template<TasksProgressionRewardItemView>
TasksProgressionDebugRewardItemViewProvider::GetTemplate(const std::string& goodsType,
                                                         const std::optional<std::string>&) const
{
    auto type = EnumValue<TaskProgressionDebugGoodsTypes>(goodsType);
    auto entry = std::ranges::find_if(_entries, [&](auto& entry) { return entry.GoodsType == type; });
    if (entry == _entries.end())
        throw std::logic_error(
            fmt::format("TasksProgressionRewardItemView not implemented, goodsType=\"{}\"", goodsType));
    return entry->TasksProgressionRewardItemViewTemplate;
}

Vec2 TasksProgressionCheckpointReachedPopupDebugTargetsProvider::GetTargetPosition(const std::string& goodsType)
{
    switch (EnumValue<TaskProgressionDebugGoodsTypes>(goodsType).value_or(TaskProgressionDebugGoodsTypes{-1}))
    {
    case TaskProgressionDebugGoodsTypes::GoodMood:
        return {-5, 10};
    case TaskProgressionDebugGoodsTypes::Happiness:
        return {5, 10};
    }
    throw std::out_of_range("goodsType " + goodsType);
}

std::vector<TaskProgressionGoodsPayload> TasksProgressionDebugRewardsConfiguration::GetRewards(int) const
{
    auto reward = [](TaskProgressionDebugGoodsTypes type, int amount)
    { return TaskProgressionGoodsPayload(std::string(EnumName(type)), amount); };
    return {reward(TaskProgressionDebugGoodsTypes::Happiness, 20),
            reward(TaskProgressionDebugGoodsTypes::GoodMood, 30)};
}
}
