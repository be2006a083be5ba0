#pragma once

#include "engine/data/json.h"
#include "engine/outside/ids.h"
#include "game.h"

#include <string>
#include <variant>

namespace velmora
{
// One value of a report. It stays what it was made from, since who receives reports wants them written in their own
// ways: an enumeration's value is a number to one and a name to the other.
class AnalyticsValue
{
public:
    struct Choice // a value of an enumeration
    {
        std::string_view name;
        std::int64_t number;
        bool operator==(const Choice&) const = default;
    };
    using Kinds =
        std::variant<std::monostate, std::string, bool, std::int64_t, float, double, Choice, Vec2Int, Guid, Json>;

    AnalyticsValue() = default;
    AnalyticsValue(const char* text)
        : _value(std::string(text))
    {
    }
    AnalyticsValue(std::string_view text)
        : _value(std::string(text))
    {
    }
    AnalyticsValue(std::string text)
        : _value(std::move(text))
    {
    }
    AnalyticsValue(bool value)
        : _value(value)
    {
    }
    template <std::integral T>
    AnalyticsValue(T value)
        : _value(static_cast<std::int64_t>(value))
    {
    }
    AnalyticsValue(float value)
        : _value(value)
    {
    }
    AnalyticsValue(double value)
        : _value(value)
    {
    }
    template <class E>
        requires std::is_enum_v<E>
    AnalyticsValue(E value)
        : _value(Choice{EnumName(value), static_cast<std::int64_t>(value)})
    {
    }
    AnalyticsValue(Vec2Int coordinate)
        : _value(coordinate)
    {
    }
    AnalyticsValue(const Guid& id)
        : _value(id)
    {
    }
    template <class T>
    AnalyticsValue(const std::optional<T>& value)
    {
        if (value)
            *this = AnalyticsValue(*value);
    }
    // Something with parts of its own.
    AnalyticsValue(Json value);

    const Kinds& Get() const { return _value; }
    // Neither nothing nor an empty text.
    bool IsEmpty() const;
    // For people to read.
    std::string ToText() const;
    bool operator==(const AnalyticsValue&) const = default;
    friend Json ToJson(const AnalyticsValue& value) { return value.AsJson(); }

private:
    Json AsJson() const;
    Kinds _value;
};

// What an event told, complete: snake_case names in the order in which they were set.
using AnalyticsRecord = OrderedMap<std::string, AnalyticsValue>;
}
