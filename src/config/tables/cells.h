/*
 * Converts between the text of a table cell and a typed value through two sets of overloads,
 * ReadCell and WriteCell. The type of the value picks the overload, and the ones for optional
 * values pass on to those of the type inside. ParseCell wraps a reader for callers that want the
 * value returned. A text that doesn't fit a number, enum, boolean, time or price throws
 * std::invalid_argument; a text that is no version gives an empty optional.
 */
#pragma once

#include "config/expressions/expression.h"
#include "engine/text/decimal.h"
#include "engine/text/numbers.h"
#include "engine/text/text.h"
#include "engine/time/date_time.h"
#include "engine/time/time_span.h"
#include "game.h"

#include <map>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>

// How the cells of configuration tables become values, and back.
namespace velmora
{
[[noreturn]] void ThrowBadCell(std::string_view text, std::string_view expected);

// Versions of the game: "1.4", "1.4.2" or "1.4.2.7". A part that isn't written is lower than any that is.
struct AppVersion
{
    // Compared from left to right, with -1 for what isn't written: "1.4" is {1, 4, -1, -1} and so
    // comes before "1.4.0", which is {1, 4, 0, -1}.
    int parts[4] = {-1, -1, -1, -1};
    auto operator<=>(const AppVersion&) const = default;

    static std::optional<AppVersion> Parse(std::string_view text);
    std::string ToString() const;
};

// A type is read from a cell by its own ReadCell(text, value), or as one of these.
inline void ReadCell(std::string_view text, std::string& value)
{
    value = text;
}
void ReadCell(std::string_view text, bool& value);
void ReadCell(std::string_view text, DateTime& value); // "yyyy-MM-dd HH:mm"
void ReadCell(std::string_view text, TimeSpan& value);
void ReadCell(std::string_view text, Decimal& value);
// Something that is no version is no version: the row stays.
inline void ReadCell(std::string_view text, std::optional<AppVersion>& value)
{
    // As a plain function this is preferred to the template for optional values, which would look
    // for a reader of AppVersion itself.
    value = AppVersion::Parse(text);
}
inline void ReadCell(std::string_view text, ExpressionPtr& value)
{
    value = ExpressionsSerializer::Deserialize(text);
}
// Booleans are left out here because their cells hold words, not digits.
template <class T>
    requires(std::is_arithmetic_v<T> && !std::is_same_v<T, bool>)
void ReadCell(std::string_view text, T& value)
{
    auto number = ParseNumber<T>(text);
    if (!number)
        ThrowBadCell(text, "a number");
    value = *number;
}
template <class E>
    requires std::is_enum_v<E>
void ReadCell(std::string_view text, E& value)
{
    auto parsed = ParseEnum<E>(text);
    if (!parsed)
        ThrowBadCell(text, "one of the known names");
    value = *parsed;
}
template <class T>
void ReadCell(std::string_view text, std::optional<T>& value)
{
    // The text goes on as it is, even an empty one, so whether that is accepted depends on the
    // reader of T.
    ReadCell(text, value.emplace());
}

template <class T>
T ParseCell(std::string_view text)
{
    // T has to be default constructible, since readers fill a value that exists already.
    T value{};
    ReadCell(text, value);
    return value;
}

inline std::string WriteCell(const std::string& value)
{
    return value;
}
std::string WriteCell(bool value);
std::string WriteCell(DateTime value);
std::string WriteCell(TimeSpan value);
inline std::string WriteCell(Decimal value)
{
    return value.ToText();
}
inline std::string WriteCell(const AppVersion& value)
{
    return value.ToString();
}
inline std::string WriteCell(const ExpressionPtr& value)
{
    return ExpressionsSerializer::Serialize(value);
}
template <class T>
    requires(std::is_arithmetic_v<T> && !std::is_same_v<T, bool>)
std::string WriteCell(T value)
{
    // Fractions go through ToText instead of std::to_string, which would fix them at six decimals.
    if constexpr (std::is_integral_v<T>)
        return std::to_string(value);
    else
        return ToText(value);
}
template <class E>
    requires std::is_enum_v<E>
std::string WriteCell(E value)
{
    // A value without a name is written as its number, so that it isn't lost from the text.
    return IsNamed(value) ? std::string(EnumName(value)) : std::to_string(static_cast<long long>(value));
}
template <class T>
std::string WriteCell(const std::optional<T>& value)
{
    // No value becomes an empty cell.
    return value ? WriteCell(*value) : "";
}
}
