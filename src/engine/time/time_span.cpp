/*
 * Does arithmetic on spans held as a 64-bit count of ticks, and writes and reads them as
 * "-1.02:03:04.5000000". Results that don't fit throw, while unreadable text gives nothing. Parse
 * takes the text apart from the front with TakeNumber and Take, both of which shorten the view
 * they are given.
 */
#include "engine/time/time_span.h"

#include "engine/data/json.h"
#include "engine/text/numbers.h"

#include <fmt/format.h>

#include <cmath>
#include <stdexcept>

namespace engine
{
namespace
{
[[noreturn]] void ThrowTooLong()
{
    throw std::overflow_error("A time span is too long");
}

// Cuts a number of one to so many digits off the text's front.
std::optional<std::int64_t> TakeNumber(std::string_view& text, std::size_t maxDigits)
{
    auto digits = std::min(text.find_first_not_of("0123456789"), text.size());
    // On failure the text isn't shortened. The callers' limits on digits also keep the number well
    // within 64 bits.
    if (digits == 0 || digits > maxDigits)
        return {};
    auto number = ParseNumber<std::int64_t>(text.substr(0, digits));
    text.remove_prefix(digits);
    return number;
}

bool Take(std::string_view& text, char character)
{
    bool is = text.starts_with(character);
    // The bool serves as the count: one character goes if it matched, otherwise none.
    text.remove_prefix(is);
    return is;
}
}

TimeSpan TimeSpan::From(double value, std::int64_t unit)
{
    double ticks = std::round(value * static_cast<double>(unit));
    // Written as a negation so that NaN throws too. 2^63 is the first double too large for the
    // cast, whose result would be undefined.
    if (!(std::abs(ticks) < 0x1p63))
        ThrowTooLong();
    return FromTicks(static_cast<std::int64_t>(ticks));
}

TimeSpan TimeSpan::operator+(TimeSpan other) const
{
    std::int64_t sum = 0;
    // Signed overflow is undefined in C++, so it has to be detected by the builtin rather than
    // looked for in the sum afterwards.
    if (__builtin_add_overflow(_ticks, other._ticks, &sum))
        ThrowTooLong();
    return FromTicks(sum);
}

TimeSpan TimeSpan::operator-(TimeSpan other) const
{
    std::int64_t difference = 0;
    if (__builtin_sub_overflow(_ticks, other._ticks, &difference))
        ThrowTooLong();
    return FromTicks(difference);
}

TimeSpan TimeSpan::operator*(std::int64_t times) const
{
    std::int64_t product = 0;
    if (__builtin_mul_overflow(_ticks, times, &product))
        ThrowTooLong();
    return FromTicks(product);
}

std::string TimeSpan::ToText() const
{
    auto text = fmt::format("{}{:02}:{:02}:{:02}", _ticks < 0 ? "-" : "", std::abs(Hours()), std::abs(Minutes()),
                            std::abs(Seconds()));
    // The condition is also the position: 1 behind a minus sign, 0 without one.
    if (Days() != 0)
        text.insert(_ticks < 0, fmt::format("{}.", std::abs(Days())));
    if (auto fraction = std::abs(_ticks % TicksPerSecond))
        text += fmt::format(".{:07}", fraction);
    return text;
}

std::optional<TimeSpan> TimeSpan::Parse(std::string_view text)
{
    text = Trim(text);
    bool isNegative = Take(text, '-');
    auto days = TakeNumber(text, 8);
    if (!days)
        return {};
    std::optional<std::int64_t> hours = 0, minutes = 0, seconds = 0, fraction = 0;
    if (!text.empty())
    {
        if (Take(text, '.'))
            hours = TakeNumber(text, 2);
        else
            hours = std::exchange(days, 0);
        if (!Take(text, ':'))
            return {};
        minutes = TakeNumber(text, 2);
        if (Take(text, ':'))
        {
            seconds = TakeNumber(text, 2);
            if (Take(text, '.'))
            {
                auto digits = text.size();
                fraction = TakeNumber(text, 7);
                // Fills the fraction up to seven digits, which are ticks: ".5" is 5 times ten six
                // times, 5,000,000. Should digits have counted other characters behind the number,
                // the text isn't empty below and is refused.
                for (; fraction && digits < 7; digits++)
                    *fraction *= 10;
            }
        }
    }
    // Failed numbers are gathered here, before their values are read. Hours stop at 23, so "36:00"
    // is refused and has to be "1.12:00".
    if (!text.empty() || !hours || !minutes || !seconds || !fraction || *hours > 23 || *minutes > 59 || *seconds > 59)
        return {};

    auto rest = *hours * TicksPerHour + *minutes * TicksPerMinute + *seconds * TicksPerSecond + *fraction;
    // Divides rather than multiplies, so that the test itself can't overflow.
    if (*days > (INT64_MAX - rest) / TicksPerDay)
        return {};
    auto ticks = *days * TicksPerDay + rest;
    return FromTicks(isNegative ? -ticks : ticks);
}

void FromJson(const Json& json, TimeSpan& span)
{
    auto text = json.As<std::string_view>();
    auto parsed = TimeSpan::Parse(text);
    if (!parsed)
        throw JsonError(fmt::format("expected a time span like \"1.02:03:04\", found \"{}\"", text));
    span = *parsed;
}

Json ToJson(TimeSpan span)
{
    return span.ToText();
}
}
