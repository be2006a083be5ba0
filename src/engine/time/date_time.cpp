/*
 * Converts between ticks, calendar fields, time zones and text. Calendar fields become ticks in
 * Make, and FromTicks is where a moment outside the calendar is refused with an exception. Format
 * and Parse cut their pattern into the same parts, and the ISO functions build on them, with
 * TimeSpan reading the fraction and the offset. JSON uses the ISO text.
 */
#include "engine/time/date_time.h"

#include "engine/data/json.h"
#include "engine/text/numbers.h"

#include <fmt/format.h>

#include <chrono>
#include <ctime>
#include <stdexcept>

namespace engine
{
namespace
{
using namespace std::chrono;

constexpr sys_days FirstDay = year(1) / 1 / 1;
// A default sys_days is 1970-01-01, so this is the distance from the first day of year 1 to the
// start of Unix time, 719,162 days.
constexpr std::int64_t UnixTicks = (sys_days() - FirstDay).count() * TimeSpan::TicksPerDay;

year_month_day CalendarDay(std::int64_t ticks)
{
    return FirstDay + days(ticks / TimeSpan::TicksPerDay);
}

// How far the machine's clock on the wall is ahead of UTC.
TimeSpan OffsetAt(std::time_t utc)
{
    // tm_gmtoff is in seconds, positive east of UTC, and includes daylight saving if it holds at
    // that moment.
    std::tm local{};
    localtime_r(&utc, &local);
    return TimeSpan::FromTicks(local.tm_gmtoff * TimeSpan::TicksPerSecond);
}

// Takes the fields as wall time, has mktime find the moment they mean, and asks for the offset at
// that moment. The offset can differ between summer and winter, so it can't be kept as a constant.
TimeSpan OffsetOf(const DateTime& local)
{
    std::tm time{};
    time.tm_year = local.Year() - 1900;
    time.tm_mon = local.Month() - 1;
    time.tm_mday = local.Day();
    time.tm_hour = local.Hour();
    time.tm_min = local.Minute();
    time.tm_sec = local.Second();
    // A negative value lets mktime work out itself whether daylight saving is in force.
    time.tm_isdst = -1;
    return OffsetAt(std::mktime(&time));
}

// The first and the last moment, which often stand for "never", stay within the calendar.
DateTime Shifted(DateTime time, TimeSpan offset, DateTimeKind kind)
{
    // At two hours ahead of UTC, tick 0 turned to UTC would be minus two hours and becomes 0
    // again. FromTicks would throw without the clamp.
    return DateTime::FromTicks(std::clamp<std::int64_t>(time.Ticks() + offset.Ticks(), 0, DateTime::MaxTicks), kind);
}

// The first letters of the pattern that are the same: one part of the date, or a character for itself.
std::string_view TakePart(std::string_view& pattern)
{
    // "yyyy-MM" gives "yyyy", "-" and "MM" in turn. The pattern must not be empty, because its
    // front is read.
    auto part = pattern.substr(0, pattern.find_first_not_of(pattern.front()));
    pattern.remove_prefix(part.size());
    return part;
}

std::optional<DateTime> Make(int year, int month, int day, int hour, int minute, int second)
{
    auto date = std::chrono::year(year) / month / day;
    // ok() knows the length of each month and the leap years, so 30 February is refused. The year
    // is checked as an int, because std::chrono::year has a smaller range.
    if (!date.ok() || year < 1 || year > 9999 || hour < 0 || hour > 23 || minute < 0 || minute > 59 || second < 0 ||
        second > 59)
        return {};
    return DateTime::FromTicks((sys_days(date) - FirstDay).count() * TimeSpan::TicksPerDay +
                               hour * TimeSpan::TicksPerHour + minute * TimeSpan::TicksPerMinute +
                               second * TimeSpan::TicksPerSecond);
}
}

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, DateTimeKind kind)
{
    auto made = Make(year, month, day, hour, minute, second);
    if (!made)
        throw std::out_of_range(fmt::format("There is no {}-{}-{} {}:{}:{}", year, month, day, hour, minute, second));
    *this = made->WithKind(kind);
}

DateTime DateTime::FromTicks(std::int64_t ticks, DateTimeKind kind)
{
    // Adding and subtracting spans and WithKind come through here as well, so they throw instead
    // of leaving the calendar.
    if (!IsInRange(ticks))
        throw std::out_of_range(fmt::format("The calendar has no moment of {} ticks", ticks));
    DateTime time;
    time._ticks = ticks;
    time._kind = kind;
    return time;
}

int DateTime::Year() const
{
    return static_cast<int>(CalendarDay(_ticks).year());
}

int DateTime::Month() const
{
    return static_cast<int>(static_cast<unsigned>(CalendarDay(_ticks).month()));
}

int DateTime::Day() const
{
    return static_cast<int>(static_cast<unsigned>(CalendarDay(_ticks).day()));
}

DateTime DateTime::ToUtc() const
{
    if (_kind == DateTimeKind::Utc)
        return *this;
    return Shifted(*this, -OffsetOf(*this), DateTimeKind::Utc);
}

DateTime DateTime::ToLocal() const
{
    if (_kind == DateTimeKind::Local)
        return *this;
    // The C library counts seconds from 1970, the ticks start at year 1. The whole seconds only
    // serve to find the offset; the shift itself keeps the fraction.
    auto seconds = (_ticks - UnixTicks) / TimeSpan::TicksPerSecond;
    return Shifted(*this, OffsetAt(seconds), DateTimeKind::Local);
}

std::string DateTime::Format(std::string_view pattern) const
{
    std::string text;
    while (!pattern.empty())
    {
        auto part = TakePart(pattern);
        // The part's length is the least width, not a limit: "MM" writes March as "03" and "M" as
        // "3", but "yy" still writes "2024".
        auto write = [&](std::int64_t number) { text += fmt::format("{:0{}}", number, part.size()); };
        switch (part.front())
        {
        case 'y':
            write(Year());
            break;
        case 'M':
            write(Month());
            break;
        case 'd':
            write(Day());
            break;
        case 'H':
            write(Hour());
            break;
        case 'h':
            // Hour 0 gives 11 % 12 + 1 = 12, and hour 13 gives 24 % 12 + 1 = 1.
            write((Hour() + 11) % 12 + 1);
            break;
        case 'm':
            write(Minute());
            break;
        case 's':
            write(Second());
            break;
        case 'f':
            // Digits are cut off, not rounded: 0.1999 seconds is "1" for a single f.
            text += fmt::format("{:07}", _ticks % TimeSpan::TicksPerSecond).substr(0, part.size());
            break;
        case 't':
            text += Hour() < 12 ? "AM" : "PM";
            break;
        default:
            text += part;
        }
    }
    return text;
}

std::optional<DateTime> DateTime::Parse(std::string_view text, std::string_view pattern)
{
    // Parts that the pattern leaves out keep these values, so "HH:mm" alone gives a time on the
    // first day of year 1.
    int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0;
    while (!pattern.empty())
    {
        auto part = TakePart(pattern);
        auto piece = text.substr(0, part.size());
        text.remove_prefix(piece.size());
        int* number = nullptr;
        switch (part.front())
        {
        case 'y':
            number = &year;
            break;
        case 'M':
            number = &month;
            break;
        case 'd':
            number = &day;
            break;
        case 'H':
            number = &hour;
            break;
        case 'm':
            number = &minute;
            break;
        case 's':
            number = &second;
            break;
        default:
            // h, f and t end up here too, so in reading they only match themselves.
            if (piece != part)
                return {};
            continue;
        }
        // The size catches a text that ends too soon. Only digits may pass, as ParseNumber alone
        // would also take spaces and a sign.
        if (piece.size() != part.size() || piece.find_first_not_of("0123456789") != piece.npos)
            return {};
        *number = *ParseNumber<int>(piece);
    }
    return text.empty() ? Make(year, month, day, hour, minute, second) : std::nullopt;
}

std::string DateTime::ToIso() const
{
    auto text = Format("yyyy-MM-ddTHH:mm:ss");
    if (_ticks % TimeSpan::TicksPerSecond)
    {
        text += Format(".fffffff");
        // The fraction isn't zero here, so at least one digit stays behind the point: ".5000000"
        // becomes ".5".
        text.erase(text.find_last_not_of('0') + 1);
    }
    if (_kind == DateTimeKind::Utc)
        text += 'Z';
    if (_kind == DateTimeKind::Local)
    {
        auto offset = OffsetOf(*this);
        // The sign is written once for the whole offset, so hours and minutes go in without
        // theirs.
        text += fmt::format("{}{:02}:{:02}", offset < TimeSpan() ? '-' : '+', std::abs(offset.Hours()),
                            std::abs(offset.Minutes()));
    }
    return text;
}

std::optional<DateTime> DateTime::ParseIso(std::string_view text)
{
    constexpr std::string_view Pattern = "yyyy-MM-ddTHH:mm:ss";
    auto time = Parse(text.substr(0, Pattern.size()), Pattern);
    if (!time)
        return {};
    // Parse only succeeds with the full length of the pattern, so there is enough to remove.
    text.remove_prefix(Pattern.size());

    // The rest is like the end of a time span: "00:00:00" + ".5".
    auto zone = std::min(text.find_first_of("Z+-"), text.size());
    auto fraction = TimeSpan::Parse("00:00:00" + std::string(text.substr(0, zone)));
    if (!fraction)
        return {};
    time = *time + *fraction;
    text.remove_prefix(zone);

    // Without a zone the kind stays Unspecified.
    if (text.empty())
        return time;
    if (text == "Z")
        return time->WithKind(DateTimeKind::Utc);
    auto offset = TimeSpan::Parse(text.substr(1));
    if (text.size() != 6 || !offset)
        return {};
    // A clock ahead of UTC shows a later time, so its offset comes off: 10:00 at "+02:00" is 08:00
    // UTC.
    auto ticks = time->Ticks() + (text.front() == '-' ? offset->Ticks() : -offset->Ticks());
    // FromTicks would throw, but unreadable text has to give nothing.
    if (!IsInRange(ticks))
        return {};
    // The written offset isn't kept: the moment is shown in the machine's own zone.
    return FromTicks(ticks, DateTimeKind::Utc).ToLocal();
}

void FromJson(const Json& json, DateTime& time)
{
    auto text = json.As<std::string_view>();
    auto parsed = DateTime::ParseIso(text);
    if (!parsed)
        throw JsonError(fmt::format("expected a time like \"2024-03-01T10:00:00\", found \"{}\"", text));
    // Set only after a successful parse, so a failure leaves the caller's value as it was.
    time = *parsed;
}

Json ToJson(DateTime time)
{
    return time.ToIso();
}
}
