#include "engine/data/json.h"

#include "engine/text/color.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>

#include <algorithm>
#include <cmath>

namespace engine
{
namespace
{
// No document of ours comes near it. One that does would use up the stack where it is written or freed.
constexpr std::size_t MaxDepth = 200;

const Json Nothing;

std::string Text(const std::string& path, const std::string& problem)
{
    return path.empty() ? problem : path + ": " + problem;
}

std::string Join(std::string name, const std::string& path)
{
    if (!path.empty() && !path.starts_with('['))
        name += '.';
    return name + path;
}

// What a value is called in a message.
std::string Name(const Json& value)
{
    if (value.IsNull())
        return "nothing";
    if (value.IsArray())
        return "a list";
    if (value.IsObject())
        return "named members";
    auto text = value.Write();
    if (text.size() > 60)
        text = text.substr(0, 60) + "...";
    return text;
}
}

JsonError::JsonError(const std::string& problem, const std::string& path)
    : std::runtime_error(Text(path, problem))
    , _problem(problem)
    , _path(path)
{
}

JsonError JsonError::In(std::string_view name) const
{
    return JsonError(_problem, Join(std::string(name), _path));
}

JsonError JsonError::In(std::size_t index) const
{
    return JsonError(_problem, Join(fmt::format("[{}]", index), _path));
}

// Takes the parser's events and hangs each value where it belongs.
class JsonBuilder : public nlohmann::json_sax<nlohmann::json>
{
public:
    Json root;
    std::string problem;
    std::size_t position = 0;

    bool null() override { return Put(Json()); }
    bool boolean(bool value) override { return Put(value); }
    bool number_integer(std::int64_t value) override { return Put(value); }
    bool number_unsigned(std::uint64_t value) override { return Put(value); }
    bool number_float(double value, const std::string&) override { return Put(value); }
    bool string(std::string& value) override { return Put(std::move(value)); }
    bool binary(binary_t&) override { return false; }
    bool start_object(std::size_t) override { return Open(Json::Object()); }
    bool start_array(std::size_t) override { return Open(Json::Array()); }
    bool end_object() override { return Close(); }
    bool end_array() override { return Close(); }
    bool key(std::string& name) override
    {
        _member = &std::get<Json::MemberMap>(_open.back()->_value)[name];
        return true;
    }
    bool parse_error(std::size_t at, const std::string&, const nlohmann::detail::exception& error) override
    {
        // "[json.exception.parse_error.101] parse error at line 1, column 5: syntax error while ..."
        std::string_view text = error.what();
        text.remove_prefix(std::min(text.size(), text.find("] ") + 2));
        if (text.starts_with("parse error at"))
            text.remove_prefix(std::min(text.size(), text.find(": ") + 2));
        problem = text;
        position = at;
        return false;
    }

private:
    // A list's values don't move while one of them is open, for that is the last.
    Json& Place(Json value)
    {
        if (_open.empty())
            return root = std::move(value);
        if (auto* items = std::get_if<Json::ItemList>(&_open.back()->_value))
            return items->emplace_back(std::move(value));
        return *_member = std::move(value);
    }
    bool Put(Json value)
    {
        Place(std::move(value));
        return true;
    }
    bool Open(Json value)
    {
        if (_open.size() == MaxDepth)
        {
            problem = fmt::format("nested deeper than {} levels", MaxDepth);
            return false;
        }
        _open.push_back(&Place(std::move(value)));
        return true;
    }
    bool Close()
    {
        _open.pop_back();
        return true;
    }

    std::vector<Json*> _open;
    Json* _member = nullptr;
};

Json Json::Parse(std::string_view text, std::string_view sourceName)
{
    JsonBuilder builder;
    if (nlohmann::json::sax_parse(text, &builder))
        return std::move(builder.root);
    if (!builder.position)
        throw JsonError(builder.problem, std::string(sourceName));
    auto before = text.substr(0, builder.position - 1);
    auto line = std::ranges::count(before, '\n') + 1;
    auto column = before.size() - (before.rfind('\n') + 1) + 1;
    throw JsonError(builder.problem, fmt::format("{}:{}:{}", sourceName, line, column));
}

Json::Json(float value)
    : _value(ParseNumber<double>(ToText(value)).value_or(value))
{
}

Json Json::Array(std::initializer_list<Json> items)
{
    Json array;
    array._value = ItemList(items);
    return array;
}

Json Json::Object(std::initializer_list<std::pair<std::string, Json>> members)
{
    Json object;
    object._value = MemberMap(members);
    return object;
}

std::span<const Json> Json::Items() const
{
    auto* items = std::get_if<ItemList>(&_value);
    return items ? std::span(*items) : std::span<const Json>();
}

const Json::MemberMap& Json::Members() const
{
    static const MemberMap none;
    auto* members = std::get_if<MemberMap>(&_value);
    return members ? *members : none;
}

std::span<const Json> Json::AsItems() const
{
    if (!IsArray())
        Refuse("a list");
    return Items();
}

const Json::MemberMap& Json::AsMembers() const
{
    if (!IsObject())
        Refuse("named members");
    return Members();
}

const Json& Json::operator[](std::string_view name) const
{
    auto* member = Find(name);
    return member ? *member : Nothing;
}

const Json& Json::operator[](std::size_t index) const
{
    return index < Items().size() ? Items()[index] : Nothing;
}

const Json* Json::Find(std::string_view name) const
{
    return Members().Find(name);
}

const Json* Json::FindIgnoringCase(std::string_view name) const
{
    if (auto* member = Find(name))
        return member;
    for (auto& [key, member] : Members())
        if (EqualIgnoringCase(key, name))
            return &member;
    return nullptr;
}

Json& Json::Set(std::string_view name, Json value)
{
    if (IsNull())
        _value = MemberMap();
    AsMembers();
    std::get<MemberMap>(_value)[name] = std::move(value);
    return *this;
}

Json& Json::Add(Json item)
{
    if (IsNull())
        _value = ItemList();
    AsItems();
    std::get<ItemList>(_value).push_back(std::move(item));
    return *this;
}

bool Json::Remove(std::string_view name)
{
    auto* members = std::get_if<MemberMap>(&_value);
    return members && members->Remove(name);
}

void Json::Refuse(std::string_view expected) const
{
    throw JsonError(fmt::format("expected {}, found {}", expected, Name(*this)));
}

std::int64_t Json::AsInteger() const
{
    if (auto* number = std::get_if<double>(&_value);
        number && *number == std::trunc(*number) && std::abs(*number) < 9e18)
        return static_cast<std::int64_t>(*number);
    if (!IsInteger())
        Refuse("a whole number");
    return std::get<std::int64_t>(_value);
}

double Json::AsNumber() const
{
    if (!IsNumber())
        Refuse("a number");
    return IsInteger() ? static_cast<double>(std::get<std::int64_t>(_value)) : std::get<double>(_value);
}

const std::string& Json::AsText() const
{
    if (!IsString())
        Refuse("a text");
    return std::get<std::string>(_value);
}

namespace
{
void WriteText(std::string& out, std::string_view text)
{
    // A broken character, as a file name may hold, is replaced: the document stays readable.
    auto isPlain = [](unsigned char c) { return c >= 0x20 && c < 0x7F && c != '"' && c != '\\'; };
    if (std::ranges::all_of(text, isPlain))
        out.append(1, '"').append(text).append(1, '"');
    else
        out += nlohmann::json(text).dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
}

void WriteNumber(std::string& out, double value)
{
    if (!std::isfinite(value))
    {
        out += "null"; // there is no other way to write it
        return;
    }
    auto text = ToText(value);
    out += text;
    if (text.find_first_of(".e") == text.npos)
        out += ".0";
}

void NewLine(std::string& out, int indent, int depth)
{
    if (indent > 0)
        out.append(1, '\n').append(indent * depth, ' ');
}

void WriteValue(std::string& out, const Json& value, int indent, int depth)
{
    if (value.IsNull())
        out += "null";
    else if (value.IsBool())
        out += value.As<bool>() ? "true" : "false";
    else if (value.IsInteger())
        out += std::to_string(value.As<std::int64_t>());
    else if (value.IsNumber())
        WriteNumber(out, value.As<double>());
    else if (value.IsString())
        WriteText(out, value.As<std::string_view>());
    else
    {
        bool isObject = value.IsObject();
        bool isFirst = true;
        auto next = [&]
        {
            if (!std::exchange(isFirst, false))
                out += ',';
            NewLine(out, indent, depth + 1);
        };
        out += isObject ? '{' : '[';
        for (auto& [name, member] : value.Members())
        {
            next();
            WriteText(out, name);
            out += indent > 0 ? ": " : ":";
            WriteValue(out, member, indent, depth + 1);
        }
        for (const Json& item : value.Items())
        {
            next();
            WriteValue(out, item, indent, depth + 1);
        }
        if (!isFirst)
            NewLine(out, indent, depth);
        out += isObject ? '}' : ']';
    }
}
}

std::string Json::Write(int indent) const
{
    std::string out;
    WriteValue(out, *this, indent, 0);
    return out;
}

void FromJson(const Json& json, Vec2& value)
{
    auto parts = json.As<std::vector<float>>();
    if (parts.size() != 2)
        throw JsonError("expected [x, y], found " + json.Write());
    value = {parts[0], parts[1]};
}

void FromJson(const Json& json, Vec2Int& value)
{
    auto parts = json.As<std::vector<int>>();
    if (parts.size() != 2)
        throw JsonError("expected [x, y], found " + json.Write());
    value = {parts[0], parts[1]};
}

void FromJson(const Json& json, Color& value)
{
    auto named = json.IsString() ? ParseColor(json.As<std::string_view>()) : std::nullopt;
    auto parts = json.IsString() ? std::vector<float>() : json.As<std::vector<float>>();
    if (!named && parts.size() != 3 && parts.size() != 4)
        throw JsonError("expected a colour like \"#ff8800\" or [1, 0.5, 0], found " + json.Write());
    value = named ? *named : Color{parts[0], parts[1], parts[2], parts.size() == 4 ? parts[3] : 1};
}

Json ToJson(Vec2 value)
{
    return Json::Array({value.x, value.y});
}

Json ToJson(Vec2Int value)
{
    return Json::Array({value.x, value.y});
}

Json ToJson(const Color& value)
{
    return Json::Array({value.r, value.g, value.b, value.a});
}
}
