#include "config/live_events/event_configs.h"

#include "foundation/time/date_time_provider.h"

#include <algorithm>

namespace velmora
{
namespace
{
// How often the span fits, never less than 0.
std::int64_t CountOf(TimeSpan recurrence, TimeSpan span)
{
    return recurrence > TimeSpan() ? std::max<std::int64_t>(0, span.Ticks() / recurrence.Ticks()) : 0;
}
}

void EventRawConfig::Describe(Columns<EventRawConfig>& columns)
{
    columns.Required("start_date", &EventRawConfig::StartDate)
        .Required("end_date", &EventRawConfig::EndDate)
        .Required("duration", &EventRawConfig::Duration)
        .Required("recurrence", &EventRawConfig::Recurrence)
        .Of<AConfigPayload>();
}

std::optional<DateTime> EventRawConfig::LastOccurrenceStartDate() const
{
    if (!StartDate || !EndDate || !Duration || !Recurrence)
        return {};
    return *StartDate + *Recurrence * CountOf(*Recurrence, *EndDate - *StartDate - *Duration);
}

std::optional<DateTime> EventRawConfig::LastOccurrenceEndDate() const
{
    auto start = LastOccurrenceStartDate();
    return start ? std::optional(*start + *Duration) : std::nullopt;
}

bool EventRawConfig::FitTime(DateTime moment) const
{
    auto end = LastOccurrenceEndDate();
    return end && *StartDate <= moment && moment < *end;
}

DateTime EventRawConfig::OccurrenceStartDate(DateTime moment) const
{
    return *StartDate + *Recurrence * CountOf(*Recurrence, moment - *StartDate);
}

bool EventConfig::IsActive() const
{
    auto now = DateTimeProvider::Instance->Now();
    return ForceActive || (StartDate <= now && now < EndDate());
}

TimeSpan EventConfig::TimeLeftToEndEvent() const
{
    return IsActive() ? EndDate() - DateTimeProvider::Instance->Now() : TimeSpan();
}
}
