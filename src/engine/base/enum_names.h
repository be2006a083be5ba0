#pragma once

#include <array>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>

// Turns a value of any enumeration into its name and back, without a list to keep in step.
namespace engine
{
// The values looked at. An enumeration that reaches further says so by specialising this.
template <class E>
struct EnumRange
{
    static constexpr int Min = -4;
    static constexpr int Max = 128;
};

namespace detail
{
template <class E, E Value>
constexpr std::string_view NameOf()
{
    // "... [E = engine::Severity, Value = engine::Severity::Info]"; a value without a name reads "(engine::Severity)7".
    std::string_view text = __PRETTY_FUNCTION__;
    text = text.substr(text.rfind("Value = ") + 8);
    text.remove_suffix(1);
    auto colon = text.rfind(':');
    auto bracket = text.rfind(')');
    if (bracket != text.npos && (colon == text.npos || bracket > colon))
        return {};
    return colon == text.npos ? text : text.substr(colon + 1);
}

template <class E>
inline constexpr auto EnumNames = []<int... I>(std::integer_sequence<int, I...>)
{
    return std::array<std::string_view, sizeof...(I)>{
        NameOf<E, static_cast<E>(static_cast<std::underlying_type_t<E>>(I + EnumRange<E>::Min))>()...};
}(std::make_integer_sequence<int, EnumRange<E>::Max - EnumRange<E>::Min + 1>{});
}

// The value's name; empty for a number that has none.
template <class E>
    requires std::is_enum_v<E>
constexpr std::string_view EnumName(E value)
{
    auto at = static_cast<long long>(value) - EnumRange<E>::Min;
    return at < 0 || at >= static_cast<long long>(detail::EnumNames<E>.size()) ? std::string_view{}
                                                                               : detail::EnumNames<E>[at];
}

template <class E>
    requires std::is_enum_v<E>
constexpr bool IsNamed(E value)
{
    return !EnumName(value).empty();
}

template <class E>
    requires std::is_enum_v<E>
constexpr std::optional<E> EnumValue(std::string_view name)
{
    if (!name.empty())
        for (std::size_t i = 0; i < detail::EnumNames<E>.size(); i++)
            if (detail::EnumNames<E>[i] == name)
                return static_cast<E>(static_cast<std::underlying_type_t<E>>(static_cast<int>(i) + EnumRange<E>::Min));
    return {};
}

// Every named value, in ascending order.
template <class E>
    requires std::is_enum_v<E>
constexpr auto EnumValues()
{
    constexpr std::size_t count = []
    {
        std::size_t n = 0;
        for (auto name : detail::EnumNames<E>)
            n += !name.empty();
        return n;
    }();
    std::array<E, count> values{};
    std::size_t n = 0;
    for (std::size_t i = 0; i < detail::EnumNames<E>.size(); i++)
        if (!detail::EnumNames<E>[i].empty())
            values[n++] =
                static_cast<E>(static_cast<std::underlying_type_t<E>>(static_cast<int>(i) + EnumRange<E>::Min));
    return values;
}
}
