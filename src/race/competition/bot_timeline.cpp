/*
 * Plans when a rival wins levels, as sorted minutes within the hours after their start. From that
 * plan it tells how many levels are won by a given time, and when a given number is reached.
 * Chance plays a part only in making the plan, which can be kept as JSON.
 */
#include "race/competition/bot_timeline.h"

#include "foundation/random/random_number_generator.h"

#include <algorithm>
#include <numeric>

namespace velmora
{
namespace
{
std::vector<int> GetRandomMinutes(int count, int first)
{
    // Minutes repeat only once the pool is used up: 62 wins from minute 0 on take each of the 60
    // minutes once and two of them again.
    std::vector<int> pool, minutes;
    for (int i = 0; i < count; i++)
    {
        if (pool.empty())
        {
            pool.resize(60 - first);
            std::iota(pool.begin(), pool.end(), first);
        }
        auto drawn = pool.begin() + RandomNumberGeneratorProvider::Instance->Next(static_cast<int>(pool.size()));
        minutes.push_back(*drawn);
        pool.erase(drawn);
    }
    std::ranges::sort(minutes);
    return minutes;
}
}

void FromJson(const Json& json, HourEntry& entry)
{
    entry.Hour = json.Get<int>("hour");
    entry.MinuteLevelPassed = json.Get<std::vector<int>>("minuteLevelPassed");
}

Json ToJson(const HourEntry& entry)
{
    return Json::Object({{"hour", entry.Hour}, {"minuteLevelPassed", entry.MinuteLevelPassed}});
}

BotTimeline BotTimeline::Generate(const std::vector<int>& levelsInHours)
{
    std::vector<HourEntry> entries;
    // Hours without a win get no entry, so {2, 0, 1} gives entries for hours 0 and 2.
    for (int hour = 0; hour < std::ssize(levelsInHours); hour++)
        if (levelsInHours[hour] > 0)
            entries.push_back({hour, GetRandomMinutes(levelsInHours[hour], hour == 0 ? 1 : 0)});
    return BotTimeline(std::move(entries));
}

int BotTimeline::GetProgress(TimeSpan sinceStart) const
{
    auto passed = [&](int hour, int minute)
    { return TimeSpan::FromHours(hour) + TimeSpan::FromMinutes(minute) <= sinceStart; };
    int progress = 0;
    for (auto& entry : _entries)
        progress += static_cast<int>(
            std::ranges::count_if(entry.MinuteLevelPassed, [&](int minute) { return passed(entry.Hour, minute); }));
    return progress;
}

std::optional<TimeSpan> BotTimeline::CalculateTimeToPass(int target) const
{
    // Relies on hours and minutes being in ascending order. A target of 0 finds nothing, as the
    // countdown is already below zero at the first win.
    for (auto& entry : _entries)
        for (int minute : entry.MinuteLevelPassed)
            if (--target == 0)
                return TimeSpan::FromHours(entry.Hour) + TimeSpan::FromMinutes(minute);
    return {};
}

void FromJson(const Json& json, BotTimeline& timeline)
{
    timeline = BotTimeline(json.Get<std::vector<HourEntry>>("entries"));
}

Json ToJson(const BotTimeline& timeline)
{
    return Json::Object({{"entries", timeline.Entries()}});
}
}
