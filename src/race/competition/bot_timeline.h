#pragma once

#include "engine/data/json.h"
#include "engine/time/time_span.h"
#include "game.h"

#include <optional>
#include <vector>

namespace velmora
{
// When a rival wins a level, in one hour of their day.
struct HourEntry
{
    int Hour = 0; // after their start
    std::vector<int> MinuteLevelPassed;

    bool operator==(const HourEntry&) const = default;
};
void FromJson(const Json& json, HourEntry& entry);
Json ToJson(const HourEntry& entry);

// The day of a rival. After it they win no more.
class BotTimeline
{
public:
    BotTimeline() = default;
    explicit BotTimeline(std::vector<HourEntry> entries)
        : _entries(std::move(entries))
    {
    }
    // At minutes drawn by chance, never in the very first one.
    static BotTimeline Generate(const std::vector<int>& levelsInHours);

    const std::vector<HourEntry>& Entries() const { return _entries; }
    int GetProgress(TimeSpan sinceStart) const;
    // Nothing when they never win so many.
    std::optional<TimeSpan> CalculateTimeToPass(int target) const;

private:
    std::vector<HourEntry> _entries;
};
void FromJson(const Json& json, BotTimeline& timeline);
Json ToJson(const BotTimeline& timeline);
}
