#pragma once

#include "engine/base/enum_names.h"
#include "engine/text/text.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>

// Numbers as text and back, the same in every country: a point before the decimals, commas between the thousands.
namespace engine
{
// The shortest text that reads back as the same number: 0.1f is "0.1".
std::string ToText(float value);
std::string ToText(double value);
// With so many decimals, halves away from zero: 0.5 with three is "0.500".
std::string ToFixed(double value, int decimals);
// "12,500"
std::string WithThousands(long long value);

// Reads a whole number or one with decimals and an exponent; nothing when it is no number, has something else
// beside it than spaces, or doesn't fit. A whole number takes no point, no commas.
template <class T>
    requires std::is_arithmetic_v<T>
std::optional<T> ParseNumber(std::string_view text);

// Halves to the even neighbour: 2.5 is 2, 3.5 is 4.
double RoundToEven(double value);
// Halves away from zero, at so many decimals: 0.25 with one is 0.3.
double RoundAwayFromZero(double value, int decimals = 0);

// Reads a value of an enumeration by its name, whatever the case, or by its number, also one that has no name.
template <class E>
    requires std::is_enum_v<E>
std::optional<E> ParseEnum(std::string_view text)
{
    text = Trim(text);
    if (auto value = EnumValue<E>(text))
        return value;
    for (E value : EnumValues<E>())
        if (EqualIgnoringCase(EnumName(value), text))
            return value;
    if (auto number = ParseNumber<std::underlying_type_t<E>>(text))
        return static_cast<E>(*number);
    return {};
}
}
