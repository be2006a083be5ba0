#include "collection/config/collection_event_config.h"

#include "economy/goods/goods_csv_parser.h"

#include <algorithm>

namespace velmora
{
void CollectionEventRawConfig::Describe(Columns<CollectionEventRawConfig>& columns)
{
    using Row = CollectionEventRawConfig;
    columns.Required("stage", &Row::Stage).Required("to_collect", &Row::ToCollect).Required("type", &Row::Type);
    columns.Required("gold_for_unfinished_stage", &Row::GoldForUnfinishedStage);
    columns.Optional("min_levels_per_day", &Row::MinLevelsPerDay);
    columns.Optional("max_levels_per_day", &Row::MaxLevelsPerDay);
    columns.Combined({"reward_type", "reward_amount", "reward_grid_item_type"}, &Row::GoodsPayload,
                     &GoodsCSVParser::ParseReward);
    columns.Of<EventRawConfig>();
}

const CollectionEventRawConfig* CollectionEventConfigService::GetRawConfig(std::int64_t eventId) const
{
    auto row = std::ranges::find_if(RawConfigs(),
                                    [=](auto& one) { return one.StartDate && one.StartDate->Ticks() == eventId; });
    return row == RawConfigs().end() ? TimeLimitedEventConfigService::GetRawConfig(eventId) : &*row;
}

CollectionEventConfig
CollectionEventConfigService::ProduceConfigFromRaw(DateTime startDate, const CollectionEventRawConfig& rawConfig) const
{
    return {{false, startDate.Ticks(), startDate, rawConfig.Duration.value()}, rawConfig.Entries, rawConfig.Type};
}

CollectionEventConfig CollectionEventConfigService::ProduceDefaultConfig(std::int64_t eventId) const
{
    auto start = DateTime::IsInRange(eventId) ? DateTime::FromTicks(eventId) : DateTime();
    return {{false, eventId, start, TimeSpan()}, {}, CollectionEventType::AllBubbles};
}
}
