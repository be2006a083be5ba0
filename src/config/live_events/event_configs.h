#pragma once

#include "config/targeting/config_payload.h"

#include <optional>

namespace velmora
{
// A row of a live event's schedule: the first occurrence, how long each takes, how often it comes again and until when.
// Features add their own columns. Times are those of the player's clock, wherever they are.
struct EventRawConfig : AConfigPayload
{
    std::optional<DateTime> StartDate;
    std::optional<DateTime> EndDate;
    std::optional<TimeSpan> Duration;
    std::optional<TimeSpan> Recurrence; // zero: it comes once

    static void Describe(Columns<EventRawConfig>& columns);

    // Nothing when the row leaves something out. An error when the series leads beyond the calendar.
    std::optional<DateTime> LastOccurrenceStartDate() const;
    std::optional<DateTime> LastOccurrenceEndDate() const;
    // Whether the moment lies between the first start and the last end; an occurrence needn't be on.
    bool FitTime(DateTime moment) const;
    // The latest one that has started by then, for a moment that fits.
    DateTime OccurrenceStartDate(DateTime moment) const;
};

// One occurrence. Features add what the player can do and win in it.
struct EventConfig
{
    bool ForceActive = false; // developers want to see it now
    std::int64_t Id = 0;      // the ticks of its start
    DateTime StartDate;
    TimeSpan Duration;

    DateTime EndDate() const { return StartDate + Duration; }
    bool IsActive() const;
    TimeSpan TimeLeftToEndEvent() const;
};
}
