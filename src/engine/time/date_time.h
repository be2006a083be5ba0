#pragma once

#include "engine/time/time_span.h"

namespace engine
{
enum class DateTimeKind : std::uint8_t
{
    Unspecified,
    Utc,
    Local
};

// A moment on the calendar, in steps of 100 ns (ticks) since the first midnight of the year 1, until the end of the
// year 9999; beyond is an error. It may know whether it is meant in UTC or in the machine's own time zone. That
// doesn't count when moments are compared.
class DateTime
{
public:
    static constexpr std::int64_t MaxTicks = 3'155'378'975'999'999'999;

    constexpr DateTime() = default;
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0,
             DateTimeKind kind = DateTimeKind::Unspecified);
    static DateTime FromTicks(std::int64_t ticks, DateTimeKind kind = DateTimeKind::Unspecified);
    static bool IsInRange(std::int64_t ticks) { return ticks >= 0 && ticks <= MaxTicks; }

    constexpr std::int64_t Ticks() const { return _ticks; }
    constexpr DateTimeKind Kind() const { return _kind; }
    DateTime WithKind(DateTimeKind kind) const { return FromTicks(_ticks, kind); }

    int Year() const;
    int Month() const;
    int Day() const;
    constexpr int Hour() const { return TimeOfDay().Hours(); }
    constexpr int Minute() const { return TimeOfDay().Minutes(); }
    constexpr int Second() const { return TimeOfDay().Seconds(); }
    constexpr TimeSpan TimeOfDay() const { return TimeSpan::FromTicks(_ticks % TimeSpan::TicksPerDay); }
    DateTime Date() const { return *this - TimeOfDay(); } // that day's midnight

    DateTime operator+(TimeSpan span) const { return FromTicks((TimeSpan::FromTicks(_ticks) + span).Ticks(), _kind); }
    DateTime operator-(TimeSpan span) const { return FromTicks((TimeSpan::FromTicks(_ticks) - span).Ticks(), _kind); }
    TimeSpan operator-(DateTime other) const { return TimeSpan::FromTicks(_ticks - other._ticks); }
    DateTime& operator+=(TimeSpan span) { return *this = *this + span; }
    DateTime& operator-=(TimeSpan span) { return *this = *this - span; }
    constexpr auto operator<=>(const DateTime& other) const { return _ticks <=> other._ticks; }
    constexpr bool operator==(const DateTime& other) const { return _ticks == other._ticks; }

    // The same moment on the other clock. One of no kind is taken to be on the clock that it is turned from.
    DateTime ToUtc() const;
    DateTime ToLocal() const;

    // Built of yyyy, MM, dd, HH, hh (12 hours), mm, ss, f to fffffff and tt (AM or PM); one letter alone pads
    // nothing. Everything else stands for itself: "dd/MM/yyyy", "hh:mm tt".
    std::string Format(std::string_view pattern) const;
    // Exactly that pattern, which has the date's parts and those of 24 hours.
    static std::optional<DateTime> Parse(std::string_view text, std::string_view pattern);

    // "2024-03-01T10:00:00.5", with "Z" for UTC and an offset like "+02:00" for local time. What has an offset is
    // read as local time.
    std::string ToIso() const;
    static std::optional<DateTime> ParseIso(std::string_view text);

private:
    std::int64_t _ticks = 0;
    DateTimeKind _kind = DateTimeKind::Unspecified;
};

void FromJson(const Json& json, DateTime& time);
Json ToJson(DateTime time);
}
