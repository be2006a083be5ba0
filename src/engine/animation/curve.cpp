/*
 * Reads a curve's points from JSON and gives its value at a time. At finds the two keys around the
 * time, and Between goes from one to the other by an ease or by slopes. Both need keys in order of
 * time, which the constructor enforces.
 */
#include "engine/animation/curve.h"

#include "engine/base/math.h"
#include "engine/data/json.h"

#include <algorithm>

namespace engine
{
namespace
{
float Between(const Curve::Key& a, const Curve::Key& b, float time)
{
    float seconds = b.time - a.time, part = (time - a.time) / seconds;
    if (!a.slopeOut && !b.slopeIn)
        return Lerp(a.value, b.value, Eased(b.ease, part));
    float rise = b.value - a.value;
    // A missing slope counts as the straight one. From 0 to 1 in one second, leaving at 2 and
    // arriving at 0, halfway gives 0.5 + 0.25 = 0.75.
    float leave = a.slopeOut ? *a.slopeOut * seconds : rise, arrive = b.slopeIn ? *b.slopeIn * seconds : rise;
    float rest = 1 - part;
    return a.value + part * part * (3 - 2 * part) * rise + part * rest * (rest * leave - part * arrive);
}

bool Rise(const std::vector<Curve::Key>& keys)
{
    return std::ranges::is_sorted(keys, {}, &Curve::Key::time);
}
}

Curve::Curve(std::vector<Key> keys)
    : _keys(std::move(keys))
{
    if (!Rise(_keys))
        throw std::invalid_argument("the times of a curve must rise");
}

float Curve::At(float time) const
{
    if (_keys.empty())
        return 0;
    // This is the first key strictly later than time, so Between never divides by 0, even when two
    // keys share a time.
    auto next = std::ranges::upper_bound(_keys, time, {}, &Key::time);
    if (next == _keys.begin())
        return next->value;
    return next == _keys.end() ? _keys.back().value : Between(next[-1], *next, time);
}

void FromJson(const Json& json, Curve::Key& key)
{
    auto parts = json.Items();
    if (parts.size() < 2 || parts.size() > 4)
        throw JsonError("expected [time, value], with an ease or slopes behind them");
    key = {parts[0].As<float>(), parts[1].As<float>()};
    if (parts.size() > 2 && parts[2].IsString())
        key.ease = parts[2].As<Ease>();
    else if (parts.size() > 2)
    {
        key.slopeIn = parts[2].As<float>();
        // Of three parts the last is also the third, so a single slope serves both sides.
        key.slopeOut = parts.back().As<float>();
    }
}

void FromJson(const Json& json, Curve& value)
{
    auto keys = json.As<std::vector<Curve::Key>>();
    if (keys.empty() || !Rise(keys))
        throw JsonError("expected points at rising times");
    value = Curve(std::move(keys));
}
}
