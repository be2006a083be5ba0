#pragma once

#include "engine/animation/ease.h"

#include <optional>
#include <vector>

namespace engine
{
class Json;

// A value over time, as an author draws it: points to pass, and how each is reached from the one before. In a file:
//
//     [[0, 0], [0.3, 1.2, "OutQuad"], [1, 1]]      times, values, eases; without an ease the way is straight
//     [[0, 0, 2], [1, 1, 0]]                       times, values, slopes, for a way without corners;
//     [[0, 0, 2], [0.5, 1, 0, 3], [1, 0]]          with two slopes it comes in on one and leaves on the other
class Curve
{
public:
    struct Key
    {
        float time = 0;
        float value = 0;
        engine::Ease ease = engine::Ease::Linear;
        std::optional<float> slopeIn{}; // in values a second
        std::optional<float> slopeOut{};
    };

    Curve() = default; // no points: always 0
    // In the order of their times. Of two at the same time, the later holds from there on.
    explicit Curve(std::vector<Key> keys);

    explicit operator bool() const { return !_keys.empty(); }
    const std::vector<Key>& Keys() const { return _keys; }
    // Before the first point and after the last one it stays level.
    float At(float time) const;
    float Length() const { return _keys.empty() ? 0 : _keys.back().time; }

private:
    std::vector<Key> _keys;
};
void FromJson(const Json& json, Curve::Key& key);
void FromJson(const Json& json, Curve& value);
}
