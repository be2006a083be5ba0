#include "config/expressions/expression.h"

#include "config/tables/cells.h"
#include "engine/base/log.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>
#include <vector>

namespace velmora
{
namespace
{
constexpr double Tolerance = 0.0001;

class NumberExpression : public IExpression
{
public:
    explicit NumberExpression(float value)
        : _value(value)
    {
    }
    bool Match(float value) const override { return std::abs(_value - value) < Tolerance; }
    std::string ToString() const override { return fmt::format("{}", _value); }

private:
    float _value;
};

class MultipleByExpression : public IExpression
{
public:
    explicit MultipleByExpression(float value)
        : _value(value)
    {
    }
    // A divisor of 0 leaves no number as remainder and so never matches.
    bool Match(float value) const override { return std::abs(std::fmod(value, _value)) < Tolerance; }
    std::string ToString() const override { return fmt::format("/{}", _value); }

private:
    float _value;
};

class RangeExpression : public IExpression
{
public:
    RangeExpression(float from, float to)
        : _from(from)
        , _to(to)
    {
    }
    bool Match(float value) const override { return _from <= value && value <= _to; }
    std::string ToString() const override { return fmt::format("{}-{}", _from, _to); }

private:
    float _from;
    float _to;
};

std::string Joined(const std::vector<ExpressionPtr>& values, const char* separator)
{
    std::string text;
    for (auto& value : values)
        text += (text.empty() ? "" : separator) + value->ToString();
    return text;
}

class OrExpression : public IExpression
{
public:
    explicit OrExpression(std::vector<ExpressionPtr> values)
        : _values(std::move(values))
    {
    }
    bool Match(float value) const override
    {
        return std::ranges::any_of(_values, [=](auto& one) { return one->Match(value); });
    }
    std::string ToString() const override { return Joined(_values, ";"); }

private:
    std::vector<ExpressionPtr> _values;
};

class AndExpression : public IExpression
{
public:
    explicit AndExpression(std::vector<ExpressionPtr> values)
        : _values(std::move(values))
    {
    }
    bool Match(float value) const override
    {
        return std::ranges::all_of(_values, [=](auto& one) { return one->Match(value); });
    }
    std::string ToString() const override { return Joined(_values, "&"); }

private:
    std::vector<ExpressionPtr> _values;
};

class ConstantExpression : public IExpression
{
public:
    explicit ConstantExpression(bool matches)
        : _matches(matches)
    {
    }
    bool Match(float) const override { return _matches; }
    std::string ToString() const override { return ""; }

private:
    bool _matches;
};

ExpressionPtr ParseExpression(std::string_view term)
{
    if (term.starts_with('/'))
        return std::make_shared<MultipleByExpression>(ParseCell<float>(term.substr(1)));
    if (term.find('-') == term.npos)
        return std::make_shared<NumberExpression>(ParseCell<float>(term));
    std::vector<float> bounds;
    for (auto piece : Split(term, '-'))
        bounds.push_back(ParseCell<float>(piece));
    return std::make_shared<RangeExpression>(bounds[0], bounds[1]);
}
}

ExpressionPtr ExpressionsSerializer::Deserialize(std::string_view data)
{
    static const ExpressionPtr True = std::make_shared<ConstantExpression>(true);
    static const ExpressionPtr False = std::make_shared<ConstantExpression>(false);
    if (data.empty())
        return True;
    try
    {
        std::vector<ExpressionPtr> groups;
        for (auto group : Split(data, '&'))
        {
            std::vector<ExpressionPtr> terms;
            for (auto term : Split(group, ';'))
                terms.push_back(ParseExpression(term));
            groups.push_back(std::make_shared<OrExpression>(std::move(terms)));
        }
        return std::make_shared<AndExpression>(std::move(groups));
    }
    catch (const std::exception& error)
    {
        LogError("Deserialize failed, data={}, error={}", data, error.what());
        return False;
    }
}
}
