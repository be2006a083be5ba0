#include "lobby/levels_milestone/levels_milestone_configuration.h"

#include "economy/goods/goods_csv_parser.h"
#include "economy/goods/group_goods.h"

namespace velmora
{
void LevelsMilestoneConfiguration::Describe(Columns<LevelsMilestoneConfiguration>& columns)
{
    columns.Required("level", &LevelsMilestoneConfiguration::Level)
        .Combined({"reward_type", "reward_amount", "reward_grid_item_type"},
                  &LevelsMilestoneConfiguration::GoodsPayload, &GoodsCSVParser::ParseReward)
        .Of<AConfigPayload>();
}

void LevelsMilestoneConfigurationService::SetConfigurations(std::vector<LevelsMilestoneConfiguration> rows)
{
    _milestones = GroupGoods(std::move(rows), &LevelsMilestoneConfiguration::Level);
}

const LevelsMilestoneConfiguration* LevelsMilestoneConfigurationService::GetPrevMilestoneConfig(int level) const
{
    auto next = std::ranges::lower_bound(_milestones, level, {}, &LevelsMilestoneConfiguration::Level);
    return next == _milestones.begin() ? nullptr : &*std::prev(next);
}

const LevelsMilestoneConfiguration* LevelsMilestoneConfigurationService::GetNextMilestoneConfig(int level) const
{
    auto next = std::ranges::lower_bound(_milestones, level, {}, &LevelsMilestoneConfiguration::Level);
    return next == _milestones.end() ? nullptr : &*next;
}
}
