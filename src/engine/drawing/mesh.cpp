/*
 * Builds triangles for lines with soft edges and for partly filled boxes. LineMesh drops points
 * that coincide, then walks the rest through a LineBuilder: a round start, a bend at every inner
 * point, a round end. These add cross sections in order along the line, and each section is joined
 * to the one before, so a segment arises between the last section of one point and the first of
 * the next. FillMesh cuts the box and its picture alike, so a bar uncovers the picture rather than
 * squeezing it.
 */
#include "engine/drawing/mesh.h"

namespace engine
{
namespace
{
constexpr float RoundingStep = 15; // degrees between the corners of a round end or bend

// A line is built from cross sections: at each, how its left and right edge lie to the point for a half width of 1.
struct CrossSection
{
    Vec2 left;
    Vec2 right;
};

class LineBuilder
{
public:
    explicit LineBuilder(float pixel)
        : _pixel(pixel)
    {
    }

    void Add(const LinePoint& point, CrossSection section)
    {
        // The soft edge straddles the true one: width 4 with a pixel of 1 is solid up to 1.5 from
        // the middle and clear at 2.5.
        float half = point.width / 2, solid = std::max(half - _pixel / 2, 0.0f), faded = half + _pixel / 2;
        Color clear = point.color.WithAlpha(0);
        int first = static_cast<int>(mesh.vertices.size());
        mesh.vertices.push_back({point.position + section.left * faded, {}, clear});
        mesh.vertices.push_back({point.position + section.left * solid, {}, point.color});
        mesh.vertices.push_back({point.position + section.right * solid, {}, point.color});
        mesh.vertices.push_back({point.position + section.right * faded, {}, clear});
        // Joins the four vertices to the previous four by three strips: fade, solid, fade. The
        // first section has nothing before it.
        for (int i = first; first > 0 && i < first + 3; i++)
            mesh.indices.insert(mesh.indices.end(), {i - 4, i - 3, i, i, i - 3, i + 1});
    }

    void AddEnd(const LinePoint& point, Vec2 direction, bool isStart)
    {
        Vec2 normal{-direction.y, direction.x};
        Vec2 outward = isStart ? -direction : direction;
        int steps = static_cast<int>(90 / RoundingStep);
        for (int i = 0; i <= steps; i++)
        {
            // At 90 degrees both edges meet in the tip, so a start runs from there down to 0 and
            // an end from 0 up to it.
            float angle = static_cast<float>(isStart ? steps - i : i) * RoundingStep * DegreesToRadians;
            Vec2 side = normal * std::cos(angle), ahead = outward * std::sin(angle);
            Add(point, {ahead + side, ahead - side});
        }
    }

    void AddBend(const LinePoint& point, Vec2 in, Vec2 out, float longest)
    {
        Vec2 before{-in.y, in.x}, after{-out.y, out.x};
        Vec2 middle = (before + after).Normalized();
        // Positive where the line turns left; the inner side is then the left one.
        float angle = std::atan2(Cross(in, out), Dot(in, out)) / DegreesToRadians;
        // The inner edges meet where both segments still reach.
        float reach = std::min(1 / std::max(Dot(middle, before), 0.01f), std::max(longest / (point.width / 2), 1.0f));
        // In a right-angled bend the reach is 1 / cos 45° = 1.41 half widths, unless the shorter
        // neighbouring segment caps it.
        Vec2 inner = middle * (angle > 0 ? reach : -reach);
        // A straight passage would give 0 steps, and the division below needs at least one.
        int steps = std::max(1, static_cast<int>(std::ceil(std::abs(angle) / RoundingStep)));
        for (int i = 0; i <= steps; i++)
        {
            Vec2 normal = Rotated(before, angle * static_cast<float>(i) / static_cast<float>(steps));
            Add(point, angle > 0 ? CrossSection{inner, -normal} : CrossSection{normal, inner});
        }
    }

    Mesh mesh;

private:
    float _pixel;
};
}

Mesh LineMesh(std::span<const LinePoint> line, float pixel)
{
    // Coinciding points have no direction between them that could be normalised.
    std::vector<LinePoint> points;
    for (const LinePoint& point : line)
        if (points.empty() || Distance(points.back().position, point.position) > 1e-5f)
            points.push_back(point);
    if (points.size() < 2)
        return {};

    auto direction = [&](std::size_t i) { return (points[i + 1].position - points[i].position).Normalized(); };
    auto length = [&](std::size_t i) { return Distance(points[i].position, points[i + 1].position); };
    LineBuilder builder(pixel);
    builder.AddEnd(points.front(), direction(0), true);
    for (std::size_t i = 1; i + 1 < points.size(); i++)
        builder.AddBend(points[i], direction(i - 1), direction(i), std::min(length(i - 1), length(i)));
    builder.AddEnd(points.back(), direction(points.size() - 2), false);
    return std::move(builder.mesh);
}

Mesh FillMesh(Rect box, Fill fill)
{
    using enum Fill::Direction;
    float amount = std::clamp(fill.amount, 0.0f, 1.0f);
    if (amount == 0)
        return {};
    Mesh mesh;
    auto add = [&](Vec2 part)
    { mesh.vertices.push_back({Vec2{box.x, box.y} + Scaled(part, box.Size()), part, Color{}}); };

    if (fill.direction != Clockwise && fill.direction != Counterclockwise)
    {
        bool sideways = fill.direction == Right || fill.direction == Left;
        bool fromStart = fill.direction == Right || fill.direction == Up;
        float from = fromStart ? 0 : 1 - amount, to = fromStart ? amount : 1;
        Vec2 low = sideways ? Vec2{from, 0} : Vec2{0, from}, high = sideways ? Vec2{to, 1} : Vec2{1, to};
        add(low), add({high.x, low.y}), add(high), add({low.x, high.y});
        mesh.indices = {0, 1, 2, 0, 2, 3};
        return mesh;
    }

    // A fan around the centre, with a corner of the box at every odd eighth of the way.
    float side = fill.direction == Clockwise ? 1 : -1;
    auto onEdge = [&](float turn)
    {
        float angle = turn * 2 * std::numbers::pi_v<float>;
        Vec2 toward{side * std::sin(angle), std::cos(angle)};
        // Stretches the direction until its longer part is 0.5, which ends on the box's edge: an
        // eighth of a turn clockwise gives the corner (1, 1).
        return Vec2{0.5f, 0.5f} + toward * (0.5f / std::max(std::abs(toward.x), std::abs(toward.y)));
    };
    add({0.5f, 0.5f});
    add(onEdge(0));
    // Half a turn clockwise passes (1, 1) and (1, 0) and ends at (0.5, 0): three triangles. A
    // corner right at the amount is left to the line below.
    for (float corner = 0.125f; corner < amount; corner += 0.25f)
        add(onEdge(corner));
    add(onEdge(amount));
    for (int i = 1; i + 1 < static_cast<int>(mesh.vertices.size()); i++)
        mesh.indices.insert(mesh.indices.end(), {0, i, i + 1});
    return mesh;
}
}
