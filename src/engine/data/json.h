#pragma once

#include "engine/base/math.h"
#include "engine/base/ordered_map.h"
#include "engine/text/numbers.h"

#include <concepts>
#include <cstdint>
#include <limits>
#include <optional>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>
#include <vector>

namespace engine
{
class Json;

// A document that can't be read, or holds something else than was asked for. What is wrong with a value deep
// inside is told with the way to it: "objects[3].speed: expected a number, found the text "fast"".
class JsonError : public std::runtime_error
{
public:
    explicit JsonError(const std::string& problem, const std::string& path = {});
    // The same, seen from the object or the list that holds the value.
    JsonError In(std::string_view name) const;
    JsonError In(std::size_t index) const;

private:
    std::string _problem;
    std::string _path;
};

// A type of one's own is read and written by two functions beside it:
//
//     void FromJson(const Json& json, Reward& reward)    { reward.amount = json.Get<int>("amount"); }
//     Json ToJson(const Reward& reward)                  { return Json::Object({{"amount", reward.amount}}); }
template <class T>
concept ReadFromJson = requires(const Json& json, T& value) { FromJson(json, value); };
template <class T>
concept WrittenToJson = requires(const T& value) {
    { ToJson(value) } -> std::same_as<Json>;
};

void FromJson(const Json& json, Vec2& value);    // [x, y]
void FromJson(const Json& json, Vec2Int& value); // [x, y]
void FromJson(const Json& json, Color& value);   // "#rrggbb", "#rrggbbaa", [r, g, b] or [r, g, b, a] from 0 to 1
Json ToJson(Vec2 value);
Json ToJson(Vec2Int value);
Json ToJson(const Color& value);

// A document of content, of saved state or of another machine: a value, a list of them, or named members in the
// order in which they were written. It is a plain value: copies are independent.
//
//     auto level = Json::Parse(ReadText(path), path);
//     int width = level.Get("width", 11);                       // absent or null: the default
//     auto goals = level.Get<std::vector<Goal>>("goals");       // must be there
//     for (const Json& cell : level["cells"].Items()) ...       // absent: nothing to walk
class Json
{
public:
    using ItemList = std::vector<Json>;
    using MemberMap = OrderedMap<std::string, Json>;

    Json() = default;
    Json(std::nullptr_t) {}
    Json(const char* text)
        : _value(std::string(text))
    {
    }
    Json(std::string_view text)
        : _value(std::string(text))
    {
    }
    Json(std::string text)
        : _value(std::move(text))
    {
    }
    Json(float value); // the short number that one would write: 0.1, not 0.10000000149
    Json(double value)
        : _value(value)
    {
    }
    Json(bool value)
        : _value(value)
    {
    }
    template <std::integral T>
    Json(T value)
    {
        if (std::in_range<std::int64_t>(value))
            _value = static_cast<std::int64_t>(value);
        else
            _value = static_cast<double>(value);
    }
    template <class E>
        requires std::is_enum_v<E>
    Json(E value)
        : Json(static_cast<std::underlying_type_t<E>>(value))
    {
    }
    template <class T>
    Json(const std::optional<T>& value)
    {
        if (value)
            *this = Json(*value);
    }
    template <class T>
    Json(const std::vector<T>& values)
        : Json(Array())
    {
        for (const auto& value : values)
            Add(value);
    }
    template <class T>
    Json(const OrderedMap<std::string, T>& members)
        : Json(Object())
    {
        for (auto& [name, value] : members)
            Set(name, value);
    }
    template <WrittenToJson T>
    Json(const T& value)
        : Json(ToJson(value))
    {
    }

    static Json Array(std::initializer_list<Json> items = {});
    static Json Object(std::initializer_list<std::pair<std::string, Json>> members = {});

    // An error names the source, the line and the column.
    static Json Parse(std::string_view text, std::string_view sourceName = "JSON");
    // On one line, or with every item on its own line, set in by so many blanks.
    std::string Write(int indent = 0) const;

    bool IsNull() const { return std::holds_alternative<std::monostate>(_value); }
    bool IsBool() const { return std::holds_alternative<bool>(_value); }
    bool IsInteger() const { return std::holds_alternative<std::int64_t>(_value); }
    bool IsNumber() const { return IsInteger() || std::holds_alternative<double>(_value); }
    bool IsString() const { return std::holds_alternative<std::string>(_value); }
    bool IsArray() const { return std::holds_alternative<ItemList>(_value); }
    bool IsObject() const { return std::holds_alternative<MemberMap>(_value); }

    // The items of a list, the members of an object: none of anything else.
    std::span<const Json> Items() const;
    const MemberMap& Members() const;
    // The same, and an error for anything else.
    std::span<const Json> AsItems() const;
    const MemberMap& AsMembers() const;
    std::size_t Size() const { return IsObject() ? Members().size() : Items().size(); }

    // A null value when there is no such thing.
    const Json& operator[](std::string_view name) const;
    const Json& operator[](const char* name) const { return (*this)[std::string_view(name)]; }
    const Json& operator[](std::size_t index) const;
    const Json* Find(std::string_view name) const;
    Json* Find(std::string_view name) { return const_cast<Json*>(std::as_const(*this).Find(name)); }
    // By exactly this name, or else by the first one that differs only in capitals.
    const Json* FindIgnoringCase(std::string_view name) const;

    // The value as a bool, a number in its range, a text, an enumeration's value (by name or number), a vector,
    // an optional, a map by names, or a type that has a FromJson or is made from a text. Anything else is an error.
    template <class T>
    T As() const;
    // A member that has to be there.
    template <class T>
    T Get(std::string_view name) const;
    // A member that may be absent or null.
    template <class T>
    T Get(std::string_view name, T otherwise) const;
    std::string Get(std::string_view name, const char* otherwise) const { return Get(name, std::string(otherwise)); }

    // Building: null turns into an object with the first member, into a list with the first item.
    Json& Set(std::string_view name, Json value);
    Json& Add(Json item);
    bool Remove(std::string_view name);

    bool operator==(const Json&) const = default;

private:
    friend class JsonBuilder;

    [[noreturn]] void Refuse(std::string_view expected) const;
    std::int64_t AsInteger() const;
    double AsNumber() const;
    const std::string& AsText() const;

    std::variant<std::monostate, bool, std::int64_t, double, std::string, ItemList, MemberMap> _value;
};

namespace detail
{
template <class T>
struct JsonShape
{
    static constexpr bool IsList = false, IsMap = false, IsOptional = false;
};
template <class T>
struct JsonShape<std::vector<T>> : JsonShape<void>
{
    static constexpr bool IsList = true;
};
template <class T>
struct JsonShape<OrderedMap<std::string, T>> : JsonShape<void>
{
    static constexpr bool IsMap = true;
    using Value = T;
};
template <class T>
struct JsonShape<std::optional<T>> : JsonShape<void>
{
    static constexpr bool IsOptional = true;
};
}

template <class T>
T Json::As() const
{
    using Shape = detail::JsonShape<T>;
    if constexpr (std::is_same_v<T, Json>)
        return *this;
    else if constexpr (ReadFromJson<T>)
    {
        T value{};
        FromJson(*this, value);
        return value;
    }
    else if constexpr (std::is_same_v<T, bool>)
    {
        if (!IsBool())
            Refuse("true or false");
        return std::get<bool>(_value);
    }
    else if constexpr (std::is_integral_v<T>)
    {
        auto value = AsInteger();
        if (!std::in_range<T>(value))
            Refuse("a whole number from " + std::to_string(std::numeric_limits<T>::min()) + " to " +
                   std::to_string(std::numeric_limits<T>::max()));
        return static_cast<T>(value);
    }
    else if constexpr (std::is_floating_point_v<T>)
    {
        double value = AsNumber();
        if (std::isfinite(value) && !std::isfinite(static_cast<T>(value)))
            Refuse("a smaller number");
        return static_cast<T>(value);
    }
    else if constexpr (std::is_same_v<T, std::string> || std::is_same_v<T, std::string_view>)
        return AsText();
    else if constexpr (std::is_enum_v<T>)
    {
        if (!IsString())
            return static_cast<T>(As<std::underlying_type_t<T>>());
        auto value = ParseEnum<T>(AsText());
        if (!value)
            Refuse("the name of a known value");
        return *value;
    }
    else if constexpr (Shape::IsOptional)
        return IsNull() ? T() : T(As<typename T::value_type>());
    else if constexpr (Shape::IsList)
    {
        T values;
        values.reserve(AsItems().size());
        for (const Json& item : Items())
            try
            {
                values.push_back(item.As<typename T::value_type>());
            }
            catch (const JsonError& error)
            {
                throw error.In(values.size());
            }
        return values;
    }
    else if constexpr (Shape::IsMap)
    {
        T values;
        for (auto& [name, member] : AsMembers())
            values[name] = Get<typename Shape::Value>(name);
        return values;
    }
    else if constexpr (std::is_constructible_v<T, std::string_view>)
        return T(std::string_view(AsText()));
    else
        static_assert(!sizeof(T), "This type needs a FromJson(const Json&, T&) beside it");
}

template <class T>
T Json::Get(std::string_view name) const
{
    try
    {
        return (*this)[name].As<T>();
    }
    catch (const JsonError& error)
    {
        throw error.In(name);
    }
}

template <class T>
T Json::Get(std::string_view name, T otherwise) const
{
    return (*this)[name].IsNull() ? std::move(otherwise) : Get<T>(name);
}
}
