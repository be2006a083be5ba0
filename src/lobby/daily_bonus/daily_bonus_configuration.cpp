/*
 * Turns the rows of the daily bonus table into days and finds the goods for a streak.
 * SetConfigurations has to run before GetConfiguration, which wraps a streak of any length round
 * the days in _days.
 */
#include "lobby/daily_bonus/daily_bonus_configuration.h"

#include "economy/goods/goods_csv_parser.h"
#include "economy/goods/group_goods.h"

#include <fmt/format.h>

namespace velmora
{
void DailyBonusDayConfiguration::Describe(Columns<DailyBonusDayConfiguration>& columns)
{
    columns.Required("day", &DailyBonusDayConfiguration::Streak)
        .Combined({"reward_type", "reward_amount", "reward_grid_item_type"}, &DailyBonusDayConfiguration::GoodsPayload,
                  &GoodsCSVParser::ParseReward)
        .Of<AConfigPayload>();
}

void DailyBonusConfigurationService::SetConfigurations(std::vector<DailyBonusDayConfiguration> rows)
{
    _days = GroupGoods(std::move(rows), &DailyBonusDayConfiguration::Streak);
}

const DailyBonusDayConfiguration& DailyBonusConfigurationService::GetConfiguration(int streak) const
{
    // With 7 days, streak 8 gives (8 - 1) % 7 + 1 = 1. The count stands for the last day's number,
    // so days must run from 1 without gaps. An empty table would mean a division by zero; it gets
    // day 0 instead, which isn't found, and the call throws.
    int day = _days.empty() ? 0 : (streak - 1) % static_cast<int>(_days.size()) + 1;
    auto found = std::ranges::find(_days, day, &DailyBonusDayConfiguration::Streak);
    if (found == _days.end())
        throw std::out_of_range(fmt::format("The daily bonus has no day {}", day));
    return *found;
}
}
