/*
 * Keeps a duration as one signed 64-bit count of ticks, so comparing two spans is comparing two
 * whole numbers. Other units come in as doubles through From and go out through In, which both
 * take the ticks of one unit. The parts, such as Hours and Minutes, cut the same count up by whole
 * division.
 */
#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace engine
{
class Json;

// How long something takes, in steps of 100 ns (ticks). It may be negative. What doesn't fit any more, some
// 29,000 years, is an error.
class TimeSpan
{
public:
    // The first factor is 64 bits wide, so the whole chain is worked out in 64 bits: a day is
    // 864,000,000,000 ticks, far more than 32 bits hold.
    static constexpr std::int64_t TicksPerMillisecond = 10'000;
    static constexpr std::int64_t TicksPerSecond = 1000 * TicksPerMillisecond;
    static constexpr std::int64_t TicksPerMinute = 60 * TicksPerSecond;
    static constexpr std::int64_t TicksPerHour = 60 * TicksPerMinute;
    static constexpr std::int64_t TicksPerDay = 24 * TicksPerHour;

    constexpr TimeSpan() = default;
    static constexpr TimeSpan FromTicks(std::int64_t ticks)
    {
        TimeSpan span;
        span._ticks = ticks;
        return span;
    }
    static TimeSpan FromDays(double days) { return From(days, TicksPerDay); }
    static TimeSpan FromHours(double hours) { return From(hours, TicksPerHour); }
    static TimeSpan FromMinutes(double minutes) { return From(minutes, TicksPerMinute); }
    static TimeSpan FromSeconds(double seconds) { return From(seconds, TicksPerSecond); }
    static TimeSpan FromMilliseconds(double milliseconds) { return From(milliseconds, TicksPerMillisecond); }

    constexpr std::int64_t Ticks() const { return _ticks; }

    // The parts of its text: 26 hours are 1 day and 2 hours.
    constexpr int Days() const { return static_cast<int>(_ticks / TicksPerDay); }
    // Whole division cuts towards zero, so each part of a negative span is negative or zero: -90
    // minutes give -1 hour and -30 minutes.
    constexpr int Hours() const { return static_cast<int>(_ticks / TicksPerHour % 24); }
    constexpr int Minutes() const { return static_cast<int>(_ticks / TicksPerMinute % 60); }
    constexpr int Seconds() const { return static_cast<int>(_ticks / TicksPerSecond % 60); }
    constexpr int Milliseconds() const { return static_cast<int>(_ticks / TicksPerMillisecond % 1000); }

    // All of it: 90 minutes are 1.5 hours.
    constexpr double TotalDays() const { return In(TicksPerDay); }
    constexpr double TotalHours() const { return In(TicksPerHour); }
    constexpr double TotalMinutes() const { return In(TicksPerMinute); }
    constexpr double TotalSeconds() const { return In(TicksPerSecond); }
    constexpr double TotalMilliseconds() const { return In(TicksPerMillisecond); }

    TimeSpan operator+(TimeSpan other) const;
    TimeSpan operator-(TimeSpan other) const;
    // Goes through the minus of two spans, so the lowest tick count, which has no positive
    // counterpart in 64 bits, is left to that operator.
    TimeSpan operator-() const { return TimeSpan() - *this; }
    TimeSpan operator*(std::int64_t times) const;
    TimeSpan& operator+=(TimeSpan other) { return *this = *this + other; }
    TimeSpan& operator-=(TimeSpan other) { return *this = *this - other; }
    // Ticks are the only state, so this orders by them and also gives ==. A negative span comes
    // before zero.
    constexpr auto operator<=>(const TimeSpan&) const = default;

    // "[-][d.]hh:mm:ss[.fffffff]": 90 minutes are "01:30:00".
    std::string ToText() const;
    // The same form; also without seconds, or a whole number of days.
    static std::optional<TimeSpan> Parse(std::string_view text);

private:
    static TimeSpan From(double value, std::int64_t unit);
    // A double holds whole numbers exactly up to 2^53, so beyond some 28 years of ticks the last
    // digits are rounded.
    constexpr double In(std::int64_t unit) const { return static_cast<double>(_ticks) / static_cast<double>(unit); }

    std::int64_t _ticks = 0;
};

void FromJson(const Json& json, TimeSpan& span);
Json ToJson(TimeSpan span);
}
