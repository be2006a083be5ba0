/*
 * Turns numbers into text and back without regard to the machine's locale, and rounds them.
 * Writing relies on fmt and reading on std::from_chars, with extra steps where their rules differ
 * from the ones promised in the header.
 */
#include "engine/text/numbers.h"

#include <fmt/format.h>

#include <charconv>
#include <cmath>

namespace engine
{
// Not the same as calling the one for double: 0.1f widened to a double would print as
// 0.10000000149011612.
std::string ToText(float value)
{
    return fmt::format("{}", value);
}

std::string ToText(double value)
{
    return fmt::format("{}", value);
}

std::string ToFixed(double value, int decimals)
{
    // The formatter rounds halves to even. Only a number with as many binary digits after the point can lie
    // exactly between two results; a hair further out, it rounds as wanted.
    double scaled = std::ldexp(value, decimals + 1);
    // 0.125 with two decimals: times 8 it is whole and "0.125" ends in 5, so it is a tie, and the
    // nudge gives "0.13" instead of "0.12". 0.25 is whole too, but "0.250" ends in 0 and stays.
    if (scaled == std::trunc(scaled) && fmt::format("{:.{}f}", value, decimals + 1).back() == '5')
        value = std::nextafter(value, value < 0 ? -HUGE_VAL : HUGE_VAL);
    return fmt::format("{:.{}f}", value, decimals);
}

std::string WithThousands(long long value)
{
    auto text = std::to_string(value);
    // Going from right to left keeps the positions still to come valid. The limit of 1 for
    // negatives prevents "-,123".
    for (auto at = static_cast<int>(text.size()) - 3; at > (value < 0 ? 1 : 0); at -= 3)
        text.insert(at, 1, ',');
    return text;
}

template <class T>
    requires std::is_arithmetic_v<T>
std::optional<T> ParseNumber(std::string_view text)
{
    text = Trim(text);
    // from_chars takes no plus sign. "+-5" keeps its plus so that it fails.
    if (text.starts_with('+') && !text.starts_with("+-"))
        text.remove_prefix(1);
    T value{};
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error != std::errc{} || end != text.data() + text.size())
        return {};
    // from_chars also reads "inf" and "nan", which count as no number here.
    if constexpr (std::is_floating_point_v<T>)
        if (!std::isfinite(value))
            return {};
    return value;
}

// The template's body is only in this source file, so a type that isn't listed here compiles
// elsewhere but doesn't link.
template std::optional<signed char> ParseNumber(std::string_view);
template std::optional<unsigned char> ParseNumber(std::string_view);
template std::optional<short> ParseNumber(std::string_view);
template std::optional<unsigned short> ParseNumber(std::string_view);
template std::optional<int> ParseNumber(std::string_view);
template std::optional<unsigned> ParseNumber(std::string_view);
template std::optional<long> ParseNumber(std::string_view);
template std::optional<unsigned long> ParseNumber(std::string_view);
template std::optional<long long> ParseNumber(std::string_view);
template std::optional<unsigned long long> ParseNumber(std::string_view);
template std::optional<float> ParseNumber(std::string_view);
template std::optional<double> ParseNumber(std::string_view);

double RoundToEven(double value)
{
    // remainder measures from the nearest whole number, the even one on a tie: 3.5 leaves -0.5,
    // which gives 4.
    return value - std::remainder(value, 1.0);
}

double RoundAwayFromZero(double value, int decimals)
{
    double scale = std::pow(10.0, decimals);
    return std::round(value * scale) / scale;
}
}
