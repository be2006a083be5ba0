/*
 * Turns the rows of the schedule into races with rewards for each place, and stores the race that
 * the player has joined. Rows are first merged into series, and a series becomes a RaceEventConfig
 * once it has a start date. The joined race lies in the preferences as JSON, and GetConfig looks
 * there before it asks the table.
 */
#include "race/config/race_event_config.h"

#include "economy/goods/goods_csv_parser.h"
#include "economy/goods/goods_json.h"

namespace velmora
{
namespace
{
constexpr auto JoinedRaceKey = "RaceEvent.JoinedRace";
}

void RaceEventRawConfig::Describe(Columns<RaceEventRawConfig>& columns)
{
    columns.Required("rank", &RaceEventRawConfig::Rank)
        .Combined({"reward_type", "reward_amount", "reward_grid_item_type"}, &RaceEventRawConfig::GoodsPayload,
                  &GoodsCSVParser::ParseReward)
        .Of<EventRawConfig>();
}

GoodsPayloads RaceEventConfig::GoodsOf(int rank) const
{
    // Places are counted from 0: with three of them rewarded, rank 2 still wins something and rank
    // 3 gets an empty list, as does a negative rank.
    return rank >= 0 && rank < std::ssize(Goods) ? Goods[rank] : GoodsPayloads();
}

std::optional<JoinedRace> JoinedRace::Load(const IPlayerPrefsRepository& preferences)
{
    auto text = preferences.GetString(JoinedRaceKey, "");
    if (text.empty())
        return {};
    // A race that can't be read counts as none joined: the error is logged and what was read so
    // far is dropped.
    try
    {
        auto json = Json::Parse(text, JoinedRaceKey);
        JoinedRace race;
        race.Config.Id = json.Get<std::int64_t>("id");
        // The id is the start in ticks, as ProduceConfigFromRaw sets it, so the start isn't saved
        // on its own.
        race.Config.StartDate = DateTime::FromTicks(race.Config.Id);
        race.Config.Duration = TimeSpan::FromTicks(json.Get<std::int64_t>("duration"));
        race.LevelsToBeat = json.Get<int>("levelsToBeat");
        for (auto& place : json["goods"].Items())
            race.Config.Goods.push_back(GoodsJson::ReadAll(place));
        return race;
    }
    catch (const std::exception& error)
    {
        LogError("The joined race can't be read: {}", error.what());
        return {};
    }
}

void JoinedRace::Save(IPlayerPrefsRepository& preferences) const
{
    Json goods = Json::Array();
    for (auto& place : Config.Goods)
        goods.Add(GoodsJson::Write(place));
    // Load reads these same keys, with the duration in ticks, so the two must change together.
    preferences.SetString(JoinedRaceKey, Json::Object({{"id", Config.Id},
                                                       {"duration", Config.Duration.Ticks()},
                                                       {"levelsToBeat", LevelsToBeat},
                                                       {"goods", goods}})
                                             .Write());
}

void JoinedRace::Forget(IPlayerPrefsRepository& preferences)
{
    preferences.DeleteKey(JoinedRaceKey);
}

RaceEventConfig RaceEventConfigService::GetConfig(std::int64_t eventId) const
{
    // The saved race answers for its own id alone; any other id goes to the table.
    if (auto joined = JoinedRace::Load(_preferences); joined && joined->Config.Id == eventId)
        return joined->Config;
    return TimeLimitedEventConfigService::GetConfig(eventId);
}

RaceEventConfig RaceEventConfigService::ProduceConfigFromRaw(DateTime startDate,
                                                             const RaceEventRawConfig& rawConfig) const
{
    return {{false, startDate.Ticks(), startDate, rawConfig.Duration.value()}, rawConfig.Goods};
}

RaceEventConfig RaceEventConfigService::ProduceDefaultConfig(std::int64_t eventId) const
{
    // The range is checked first, so that an id which is no valid tick count gets the default
    // start. Such a race has no duration and no rewards.
    auto start = DateTime::IsInRange(eventId) ? DateTime::FromTicks(eventId) : DateTime();
    return {{false, eventId, start, TimeSpan()}, {}};
}

std::vector<RaceEventRawConfig>
RaceEventConfigInitializer::BuildEventConfiguration(std::vector<RaceEventRawConfig> rows) const
{
    std::vector<RaceEventRawConfig> series;
    for (auto& row : rows)
    {
        // A series opens with a start date that differs from that of the series before it. Rows
        // ahead of the first start date belong to no series and are dropped.
        if (row.StartDate && (series.empty() || row.StartDate != series.back().StartDate))
        {
            series.push_back(row);
            series.back().Goods = {{row.GoodsPayload}};
        }
        else if (!series.empty())
        {
            // A rank beyond the places so far opens one more place, otherwise the reward joins the
            // last one. Ranks 1, 1, 2, 3 give three places, the first with two rewards.
            auto& places = series.back().Goods;
            if (std::ssize(places) < row.Rank)
                places.emplace_back();
            places.back().push_back(row.GoodsPayload);
        }
    }
    return series;
}
}
