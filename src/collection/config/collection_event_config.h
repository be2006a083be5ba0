#pragma once

#include "config/live_events/time_limited_event_config_service.h"
#include "economy/goods/goods_payload.h"

#include <cstdint>
#include <map>

namespace velmora
{
// What counts: every bubble that falls, or the bubbles of one colour that pop. Only the first two have windows and
// pictures of their own; the others don't take place.
enum class CollectionEventType : std::int32_t
{
    AllBubbles = 0,
    Red = 1, // roses for Veze
    Green = 2,
    Blue = 3,
    Yellow = 4
};

// A stage: how many bubbles fill it, beyond those of the stages before, and what it wins.
struct CollectionEntry
{
    int ToCollect = 0;
    GoodsPayloads Goods;
};
// By their numbers, from 1 up.
using CollectionEntries = std::map<int, CollectionEntry>;

// A row of the schedule. Those that follow without a start of their own, or with the same, add a stage or one more
// reward of a stage.
struct CollectionEventRawConfig : EventRawConfig
{
    int Stage = 0;
    int ToCollect = 0;
    CollectionEventType Type = CollectionEventType::AllBubbles;
    int GoldForUnfinishedStage = 0;       // for who has collected something, but not all
    std::optional<float> MinLevelsPerDay; // only for players who win so many levels on a day of play
    std::optional<float> MaxLevelsPerDay;
    GoodsPayloadPtr GoodsPayload;
    CollectionEntries Entries; // of the whole event

    static void Describe(Columns<CollectionEventRawConfig>& columns);
};

// The collection that the player has joined, as it was then. The table may change meanwhile, or be for others: they go
// on to collect for what they were promised, and no shorter than the table says.
struct JoinedCollection
{
    static std::optional<CollectionEventRawConfig> Load(const std::string& text);
    static void Save(IPlayerPrefsRepository& preferences, std::int64_t eventId, const CollectionEventRawConfig& event);

    static constexpr const char* Key = "CollectionEvent.JoinedCollection";
};

struct CollectionEventConfig : EventConfig
{
    CollectionEntries Entries;
    CollectionEventType EventType = CollectionEventType::AllBubbles;
};

using ICollectionEventConfigurationService =
    ITimeLimitedEventConfigService<CollectionEventRawConfig, CollectionEventConfig>;

class CollectionEventConfigService
    : public TimeLimitedEventConfigService<CollectionEventRawConfig, CollectionEventConfig>
{
public:
    explicit CollectionEventConfigService(IPlayerPrefsRepository& preferences)
        : TimeLimitedEventConfigService("CollectionEvent.ForceEventActive", preferences)
        , _preferences(preferences)
    {
    }

    // The one that the player has joined is as it was then.
    const CollectionEventRawConfig* GetRawConfig(std::int64_t eventId) const override;
    // More time for that one counts for good, whatever tables follow.
    void SetConfigurations(std::vector<CollectionEventRawConfig> entries) override;

private:
    const CollectionEventRawConfig* FindInTable(std::int64_t eventId) const;
    // Null when the player has joined none.
    const CollectionEventRawConfig* Joined() const;
    CollectionEventConfig ProduceConfigFromRaw(DateTime startDate,
                                               const CollectionEventRawConfig& rawConfig) const override;
    CollectionEventConfig ProduceDefaultConfig(std::int64_t eventId) const override;

    IPlayerPrefsRepository& _preferences;
    mutable std::string _joinedText;
    mutable std::optional<CollectionEventRawConfig> _joined; // as that says
};
}
