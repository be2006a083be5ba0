#pragma once

#include "engine/base/math.h"

#include <cstdint>
#include <vector>

namespace engine
{
class Json;

enum class PathKind : std::uint8_t
{
    Straight,
    CatmullRom, // a soft curve through all points
    Bezier      // three points for each piece: two that pull at the way, and its end
};

// A way as it is drawn in a content file: {"points": [[0, 0], [1, 2], [3, 0]], "kind": "CatmullRom"}. Whoever uses it
// says where it lies and how large it is.
struct TweenPath
{
    std::vector<Vec2> points;
    PathKind kind = PathKind::CatmullRom;
    bool operator==(const TweenPath&) const = default;
};
void FromJson(const Json& json, TweenPath& path);

// A way through points, measured, so that one can go along it at an even pace.
class Path
{
public:
    Path() = default;
    // Begins with the start, which need not be repeated in the points.
    Path(Vec2 start, std::vector<Vec2> points, PathKind kind);

    // `part` of the whole length. Beyond its ends the way goes straight on.
    Vec2 At(float part) const;
    float Length() const { return _distances.back(); }
    Vec2 End() const { return _points.back(); }

private:
    void Add(Vec2 point);

    std::vector<Vec2> _points{Vec2{}}; // close enough together to be joined by straight lines
    std::vector<float> _distances{0};  // of each from the start
};
}
