#include "analytics/analytics_value.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
struct JsonWriter
{
    Json operator()(std::monostate) const { return {}; }
    Json operator()(const AnalyticsValue::Choice& choice) const { return choice.number; }
    Json operator()(Vec2Int at) const { return Json::Object({{"x", at.x}, {"y", at.y}}); }
    Json operator()(const auto& value) const { return value; }
};

struct TextWriter
{
    std::string operator()(const std::string& text) const { return text; }
    std::string operator()(const AnalyticsValue::Choice& choice) const { return std::string(choice.name); }
    std::string operator()(Vec2Int at) const { return fmt::format("({}, {})", at.x, at.y); }
    std::string operator()(const Guid& id) const { return id.ToText(); }
    std::string operator()(const auto& value) const { return JsonWriter()(value).Write(); }
};
}

AnalyticsValue::AnalyticsValue(Json value)
{
    if (value.IsString())
        _value = value.As<std::string>();
    else if (value.IsBool())
        _value = value.As<bool>();
    else if (value.IsInteger())
        _value = value.As<std::int64_t>();
    else if (value.IsNumber())
        _value = value.As<double>();
    else if (!value.IsNull())
        _value = std::move(value);
}

bool AnalyticsValue::IsEmpty() const
{
    auto* text = std::get_if<std::string>(&_value);
    return text ? text->empty() : std::holds_alternative<std::monostate>(_value);
}

Json AnalyticsValue::AsJson() const
{
    return std::visit(JsonWriter(), _value);
}

std::string AnalyticsValue::ToText() const
{
    return std::visit(TextWriter(), _value);
}
}
