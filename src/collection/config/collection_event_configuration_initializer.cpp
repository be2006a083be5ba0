/*
 * Turns the rows of the schedule into events that can be played. Rows are first checked against
 * the player's average levels per day, then gathered into events with numbered stages. Faulty
 * events are dropped with a warning, and recurring ones are cut into single occurrences sorted by
 * start.
 */
#include "collection/config/collection_event_configuration_initializer.h"

#include <algorithm>

namespace velmora
{
namespace
{
// Stages are gone through by their numbers, and each takes something to fill.
bool HasGaps(const CollectionEventRawConfig& event)
{
    // The map goes by rising numbers, so stages 1, 2, 4 fail at 4, where 3 is due.
    int next = 1;
    for (auto& [stage, entry] : event.Entries)
        if (stage != next++ || entry.ToCollect <= 0)
            return true;
    return false;
}

// Why players can't take part. Null when they can.
const char* FindFault(const CollectionEventRawConfig& event)
{
    if (HasGaps(event))
        return "its stages have gaps";
    if (event.Type != CollectionEventType::AllBubbles && event.Type != CollectionEventType::Red)
        return "its colour has no windows";
    return nullptr;
}

void AddRow(CollectionEntries& entries, const CollectionEventRawConfig& row)
{
    // The first row of a stage sets how much it takes; later rows with the same number only add
    // rewards. With 50 and then 70 for stage 2, it stays at 50.
    auto& entry = entries.try_emplace(row.Stage, CollectionEntry{row.ToCollect, {}}).first->second;
    if (row.GoodsPayload)
        entry.Goods.push_back(row.GoodsPayload);
}

// Of several series the first that spans a moment hides all others. Cut into their single occurrences, in order, they
// can take turns.
std::vector<CollectionEventRawConfig> CutIntoOccurrences(const std::vector<CollectionEventRawConfig>& series)
{
    constexpr int Most = 1000;
    std::vector<CollectionEventRawConfig> occurrences;
    for (auto& one : series)
    {
        auto last = one.LastOccurrenceStartDate();
        // A series without a last occurrence, or one too long to cut, stays whole. At one a day, a
        // last start 1000 days after the first is still cut, into 1001 pieces.
        if (!last || (*last - *one.StartDate) > *one.Recurrence * Most)
        {
            occurrences.push_back(one);
            continue;
        }
        // Weekly from the 1st with the last on the 15th gives the 1st, 8th and 15th.
        for (DateTime start = *one.StartDate;; start += *one.Recurrence)
        {
            auto& occurrence = occurrences.emplace_back(one);
            occurrence.StartDate = start;
            occurrence.EndDate = start + *one.Duration;
            occurrence.Recurrence = TimeSpan();
            if (start >= *last)
                break;
        }
    }
    // Stable, so events with the same start keep the order of the table.
    std::ranges::stable_sort(occurrences, {}, &CollectionEventRawConfig::StartDate);
    return occurrences;
}
}

void CollectionEventConfigurationInitializer::ParseConfig(const std::string& config)
{
    // Set before parsing, because EventCustomValidation compares rows with it.
    _levelsPerDay =
        _event.IsAverageLevelsPerDayExist() ? _event.AverageLevelsPerDay() : _event.GetAverageLevelsPerDate();
    TimeLimitedEventConfigInitializer::ParseConfig(config);
}

bool CollectionEventConfigurationInitializer::EventCustomValidation(const CollectionEventRawConfig& row) const
{
    // No bounds admit everyone, and a single bound admits nobody. Both ends count: with 2 to 5, an
    // average of 5 passes.
    if (!row.MinLevelsPerDay && !row.MaxLevelsPerDay)
        return true;
    return row.MinLevelsPerDay && row.MaxLevelsPerDay && _levelsPerDay >= *row.MinLevelsPerDay &&
           _levelsPerDay <= *row.MaxLevelsPerDay;
}

std::vector<CollectionEventRawConfig>
CollectionEventConfigurationInitializer::BuildEventConfiguration(std::vector<CollectionEventRawConfig> rows) const
{
    std::vector<CollectionEventRawConfig> events;
    int last = 0;
    // While this is false, events.back() isn't touched, which matters before the first event, and
    // rows are skipped until one brings a start.
    bool isKnown = false;
    for (auto& row : rows)
    {
        if (row.StartDate && (!isKnown || row.StartDate != events.back().StartDate))
        {
            events.push_back(row);
            isKnown = true;
        }
        else if (row.Stage < last && !IsWhole())
            isKnown = false; // it belongs to an event whose first row can't be read
        last = row.Stage;
        if (isKnown)
            AddRow(events.back().Entries, row);
    }
    // Done before the cutting, so a faulty series is reported once and not for each occurrence.
    std::erase_if(events,
                  [this](auto& event)
                  {
                      auto* fault = FindFault(event);
                      if (fault)
                          LogWarning("{}: an event is left out, {}, start_date=\"{}\"", ConfigName(), fault,
                                     event.StartDate->ToIso());
                      return fault != nullptr;
                  });
    return CutIntoOccurrences(events);
}
}
