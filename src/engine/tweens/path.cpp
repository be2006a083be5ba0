/*
 * Lays a way out as a chain of short straight pieces and measures it once, so that a part of its
 * length can be looked up quickly. The constructor cuts the curves up and hands the points to Add,
 * which keeps _points and _distances equally long; At then searches the distances.
 */
#include "engine/tweens/path.h"

#include "engine/data/json.h"

#include <stdexcept>
#include <string>

namespace engine
{
namespace
{
constexpr int Steps = 20;

Vec2 CatmullRom(Vec2 before, Vec2 from, Vec2 to, Vec2 after, float t)
{
    return 0.5f * (2 * from + (to - before) * t + (2 * before - 5 * from + 4 * to - after) * (t * t) +
                   (3 * (from - to) + after - before) * (t * t * t));
}

Vec2 Bezier(Vec2 from, Vec2 pull1, Vec2 pull2, Vec2 to, float t)
{
    float rest = 1 - t;
    return from * (rest * rest * rest) + pull1 * (3 * rest * rest * t) + pull2 * (3 * rest * t * t) + to * (t * t * t);
}
}

void FromJson(const Json& json, TweenPath& path)
{
    path.points = json.Get<std::vector<Vec2>>("points");
    path.kind = json.Get("kind", PathKind::CatmullRom);
    if (path.points.empty())
        throw JsonError("a way needs points", "points");
}

Path::Path(Vec2 start, std::vector<Vec2> points, PathKind kind)
    : _points{start}
{
    // From here on the list begins at the start and isn't empty. A first point within 0.0001 of
    // the start counts as the start.
    if (points.empty() || Distance(points.front(), start) > 1e-4f)
        points.insert(points.begin(), start);
    int last = static_cast<int>(points.size()) - 1;
    // The start isn't counted: 3 or 6 further points fit. With 4 the loop below would read past
    // the end.
    if (kind == PathKind::Bezier && last % 3 != 0)
        throw std::invalid_argument("A Bezier path needs three points for each piece, points=\"" +
                                    std::to_string(last) + "\"");
    if (kind == PathKind::Straight)
        for (int i = 1; i <= last; i++)
            Add(points[i]);
    else if (kind == PathKind::Bezier)
        for (int i = 0; i < last; i += 3)
            for (int step = 1; step <= Steps; step++)
                Add(Bezier(points[i], points[i + 1], points[i + 2], points[i + 3], step / float(Steps)));
    else
        for (int i = 0; i < last; i++)
        {
            // The ends lack a neighbour, so one is mirrored: ahead of (0, 0) and (2, 1) comes (-2,
            // -1).
            Vec2 before = i > 0 ? points[i - 1] : 2 * points[0] - points[1];
            Vec2 after = i + 1 < last ? points[i + 2] : 2 * points[last] - points[last - 1];
            for (int step = 1; step <= Steps; step++)
                Add(CatmullRom(before, points[i], points[i + 1], after, step / float(Steps)));
        }
    _points.back() = points.back();
}

void Path::Add(Vec2 point)
{
    float length = Distance(_points.back(), point);
    // A repeated point would give At a piece of length zero to divide by.
    if (length == 0)
        return;
    _distances.push_back(_distances.back() + length);
    _points.push_back(point);
}

Vec2 Path::At(float part) const
{
    if (_points.size() == 1)
        return _points.front();
    if (part == 1)
        return End();
    float distance = part * Length();
    // The first and last entries are left out, so next is at least 1 and at most the last index,
    // whatever the part. With distances 0, 2, 5 and part 0.8 the distance is 4, next is 2 and the
    // factor (4 - 2) / (5 - 2).
    auto next = std::upper_bound(_distances.begin() + 1, _distances.end() - 1, distance) - _distances.begin();
    float from = _distances[next - 1], to = _distances[next];
    return Lerp(_points[next - 1], _points[next], (distance - from) / (to - from));
}
}
