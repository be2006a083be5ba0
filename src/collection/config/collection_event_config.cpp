/*
 * Serves the schedule of collection events and keeps the one that the player has joined. The
 * joined event is stored as JSON in the preferences, read back through a cache, and preferred over
 * the table's row with the same start. Lookups go from the joined event to the table and then to
 * the base service. An event's id is the tick count of its start, which ties all three together.
 */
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
    // Three columns make up one reward, so a single parser gets them together.
    columns.Combined({"reward_type", "reward_amount", "reward_grid_item_type"}, &Row::GoodsPayload,
                     &GoodsCSVParser::ParseReward);
    columns.Of<EventRawConfig>();
}

std::optional<CollectionEventRawConfig> JoinedCollection::Load(const std::string& text)
{
    // No text means that nothing is joined, which is no error and isn't logged.
    if (text.empty())
        return {};
    try
    {
        auto json = Json::Parse(text, Key);
        CollectionEventRawConfig event;
        // Callers of Joined() read StartDate without a check, so it has to be set here.
        event.StartDate = DateTime::FromTicks(json.Get<std::int64_t>("id"));
        event.Duration = TimeSpan::FromTicks(json.Get<std::int64_t>("duration"));
        event.Type = static_cast<CollectionEventType>(json.Get<int>("type"));
        event.GoldForUnfinishedStage = json.Get<int>("coinsForSpareBubbles");
        // Stages are saved without numbers, so their place in the list counts: the first becomes
        // 1, the second 2. That restores the old numbers only if they ran from 1 without gaps.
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
    // value() throws when the event has no duration, before anything is written.
    preferences.SetString(Key, Json::Object({{"id", eventId},
                                             {"duration", event.Duration.value().Ticks()},
                                             {"type", static_cast<int>(event.Type)},
                                             {"coinsForSpareBubbles", event.GoldForUnfinishedStage},
                                             {"stages", stages}})
                                   .Write());
}

const CollectionEventRawConfig* CollectionEventConfigService::Joined() const
{
    // The text is parsed only when it differs from the last one. A text that can't be read is
    // remembered too, so its error is logged once and not at each call. A pointer from here holds
    // until the text changes.
    if (auto text = _preferences.GetString(JoinedCollection::Key, ""); text != _joinedText)
    {
        _joined = JoinedCollection::Load(text);
        _joinedText = std::move(text);
    }
    return _joined ? &*_joined : nullptr;
}

const CollectionEventRawConfig* CollectionEventConfigService::FindInTable(std::int64_t eventId) const
{
    // Rows without a start can't match an id and are passed over.
    auto row = std::ranges::find_if(RawConfigs(),
                                    [=](auto& one) { return one.StartDate && one.StartDate->Ticks() == eventId; });
    return row == RawConfigs().end() ? nullptr : &*row;
}

const CollectionEventRawConfig* CollectionEventConfigService::GetRawConfig(std::int64_t eventId) const
{
    if (auto* joined = Joined(); joined && joined->StartDate->Ticks() == eventId)
        return joined;
    // One that begins before another is over is itself all the same.
    auto* row = FindInTable(eventId);
    return row ? row : TimeLimitedEventConfigService::GetRawConfig(eventId);
}

void CollectionEventConfigService::SetConfigurations(std::vector<CollectionEventRawConfig> entries)
{
    // The new table has to be in place first, since FindInTable below searches it.
    TimeLimitedEventConfigService::SetConfigurations(std::move(entries));
    auto* joined = Joined();
    auto* row = joined ? FindInTable(joined->StartDate->Ticks()) : nullptr;
    // Time is only ever added: joined for 3 days, a row of 5 extends it to 5, while a row of 2
    // changes nothing. A row without a duration compares as less and changes nothing either.
    if (!row || row->Duration <= joined->Duration)
        return;
    // The joined event is a read-only view of the cache, so a copy is altered and saved; the next
    // Joined() sees the new text and reads it again.
    auto longer = *joined;
    longer.Duration = row->Duration;
    JoinedCollection::Save(_preferences, joined->StartDate->Ticks(), longer);
}

CollectionEventConfig
CollectionEventConfigService::ProduceConfigFromRaw(DateTime startDate, const CollectionEventRawConfig& rawConfig) const
{
    return {{false, startDate.Ticks(), startDate, rawConfig.Duration.value()}, rawConfig.Entries, rawConfig.Type};
}

CollectionEventConfig CollectionEventConfigService::ProduceDefaultConfig(std::int64_t eventId) const
{
    // An id outside the range of dates can't become a start, so an empty date stands in while the
    // id itself is kept.
    auto start = DateTime::IsInRange(eventId) ? DateTime::FromTicks(eventId) : DateTime();
    return {{false, eventId, start, TimeSpan()}, {}, CollectionEventType::AllBubbles};
}
}
