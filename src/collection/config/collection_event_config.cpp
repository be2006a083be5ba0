#include "collection/config/collection_event_config.h"

#include "economy/goods/goods_csv_parser.h"
#include "economy/goods/goods_json.h"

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

std::optional<CollectionEventRawConfig> JoinedCollection::Load(const std::string& text)
{
    if (text.empty())
        return {};
    try
    {
        auto json = Json::Parse(text, Key);
        CollectionEventRawConfig event;
        event.StartDate = DateTime::FromTicks(json.Get<std::int64_t>("id"));
        event.Duration = TimeSpan::FromTicks(json.Get<std::int64_t>("duration"));
        event.Type = static_cast<CollectionEventType>(json.Get<int>("type"));
        event.GoldForUnfinishedStage = json.Get<int>("coinsForSpareBubbles");
        for (auto& stage : json["stages"].Items())
            event.Entries[static_cast<int>(event.Entries.size()) + 1] = {stage.Get<int>("toCollect"),
                                                                         GoodsJson::ReadAll(stage["goods"])};
        return event;
    }
    catch (const std::exception& error)
    {
        LogError("The joined collection can't be read: {}", error.what());
        return {};
    }
}

void JoinedCollection::Save(IPlayerPrefsRepository& preferences, std::int64_t eventId,
                            const CollectionEventRawConfig& event)
{
    Json stages = Json::Array();
    for (auto& [number, stage] : event.Entries)
        stages.Add(Json::Object({{"toCollect", stage.ToCollect}, {"goods", GoodsJson::Write(stage.Goods)}}));
    preferences.SetString(Key, Json::Object({{"id", eventId},
                                             {"duration", event.Duration.value().Ticks()},
                                             {"type", static_cast<int>(event.Type)},
                                             {"coinsForSpareBubbles", event.GoldForUnfinishedStage},
                                             {"stages", stages}})
                                   .Write());
}

const CollectionEventRawConfig* CollectionEventConfigService::GetRawConfig(std::int64_t eventId) const
{
    if (auto text = _preferences.GetString(JoinedCollection::Key, ""); text != _joinedText)
    {
        _joined = JoinedCollection::Load(text);
        _joinedText = std::move(text);
    }
    // One that begins before another is over is itself all the same.
    auto row = std::ranges::find_if(RawConfigs(),
                                    [=](auto& one) { return one.StartDate && one.StartDate->Ticks() == eventId; });
    bool isInTable = row != RawConfigs().end();
    if (_joined && _joined->StartDate->Ticks() == eventId)
    {
        if (isInTable) // it may have been given more time
            _joined->Duration = std::max(_joined->Duration, row->Duration);
        return &*_joined;
    }
    return isInTable ? &*row : TimeLimitedEventConfigService::GetRawConfig(eventId);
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
