/*
 * Finds the length of a race for a player's level and pace. A row that fits both comes first, then
 * one for the level without a pace, then the row nearest by level, and at last a fixed length.
 * Where rows overlap, the earlier one wins within each step.
 */
#include "race/config/race_event_levels_to_beat.h"

#include "engine/base/log.h"

namespace velmora
{
namespace
{
using LevelsToBeatRow = RaceEventLevelsToBeatConfiguration;

constexpr int UsualLevelsToBeat = 10;

int DistanceTo(const LevelsToBeatRow& row, int level)
{
    // Zero within the range, both ends included, else the gap to the nearer end. For levels 20 to
    // 40, level 15 is 5 away and level 43 is 3 away.
    return std::max({row.MinLevel - level, level - row.MaxLevel, 0});
}
}

void RaceEventLevelsToBeatConfiguration::Describe(Columns<RaceEventLevelsToBeatConfiguration>& columns)
{
    columns.Required("levels_to_beat", &LevelsToBeatRow::LevelsToBeat)
        .Required("min_level", &LevelsToBeatRow::MinLevel)
        .Required("max_level", &LevelsToBeatRow::MaxLevel)
        .Optional("min_levels_per_day", &LevelsToBeatRow::MinLevelsPerDay)
        .Optional("max_levels_per_day", &LevelsToBeatRow::MaxLevelsPerDay)
        .Of<AConfigPayload>();
}

int RaceEventLevelsToBeatConfigurationService::GetLevelsToBeat(int userLevel, float avgLevelsPerDay) const
{
    auto* row = Find(userLevel, avgLevelsPerDay);
    if (!row)
    {
        LogWarning("No race is meant for level {} with {} levels a day", userLevel, avgLevelsPerDay);
        row = FindNearest(userLevel);
    }
    // The usual length stands in for an empty table and also for a row that asks for zero levels
    // or fewer.
    return row && row->LevelsToBeat > 0 ? row->LevelsToBeat : UsualLevelsToBeat;
}

const LevelsToBeatRow* RaceEventLevelsToBeatConfigurationService::Find(int userLevel, float avgLevelsPerDay) const
{
    const LevelsToBeatRow* forAnyPace = nullptr;
    for (auto& row : _entries)
    {
        if (DistanceTo(row, userLevel) > 0)
            continue;
        if (row.MinLevelsPerDay && row.MaxLevelsPerDay && *row.MinLevelsPerDay <= avgLevelsPerDay &&
            avgLevelsPerDay <= *row.MaxLevelsPerDay)
            return &row;
        // Only remembered, not returned yet: a later row may still fit the pace as well.
        if (!forAnyPace && !row.MinLevelsPerDay && !row.MaxLevelsPerDay)
            forAnyPace = &row;
    }
    return forAnyPace;
}

const LevelsToBeatRow* RaceEventLevelsToBeatConfigurationService::FindNearest(int userLevel) const
{
    auto nearest = std::ranges::min_element(_entries, {}, [&](auto& row) { return DistanceTo(row, userLevel); });
    return nearest == _entries.end() ? nullptr : &*nearest;
}
}
