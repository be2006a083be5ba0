/*
 * Answers what a moving circle or ray meets and what lies within an area, by going through all
 * working colliders. Cheap tests come first: the layer and trigger check, then the collider's own
 * quick answer, and only then the exact geometry. A ray is a circle of radius 0, so Meet has to
 * cope with origins and hits that lie exactly on a surface.
 */
#include "engine/physics/casts.h"

#include "engine/physics/collider.h"
#include "engine/scene/scene_object.h"

#include <algorithm>

namespace engine::Casts
{
namespace
{
bool Counts(const Collider& collider, int layers)
{
    // The & 31 keeps the shift within an int's bits. With layers 5 (binary 101), layer 2 counts
    // and layer 1 doesn't.
    return !collider.IsTrigger() && layers >> (collider.Object().Layer() & 31) & 1;
}

// From the collider to a point: nothing when it covers the point.
Vec2 AwayFrom(const Collider& collider, Vec2 point)
{
    return point - collider.ClosestTo(point);
}

// Nothing when it is missed.
CastHit Meet(Collider& collider, Vec2 origin, float radius, Vec2 direction, float distance)
{
    // A ray that begins on the surface shows a hair further on whether it leaves.
    Vec2 hair = direction * 1e-3f;
    Vec2 away = AwayFrom(collider, origin);
    if (away == Vec2{} && radius == 0)
        away = AwayFrom(collider, origin + hair);
    float gap = away.Length() - radius;
    // A negative gap means that the circle overlaps the shape already. It is still let go when it
    // moves away or sideways.
    if (gap > distance || (away != Vec2{} && Dot(away, direction) >= 0))
        return {};
    // DistanceTo expects a start outside, so a touching circle is met at once, at 0.
    float way = gap <= 0 ? 0 : collider.DistanceTo(origin, radius, direction);
    if (way > distance)
        return {};
    Vec2 centroid = origin + direction * way;
    // A ray's end lies on the surface, where this is often zero, so a point a hair back is asked.
    // Deep inside the shape that is zero too, and the normal just faces the way it came.
    Vec2 normal = AwayFrom(collider, centroid);
    if (normal == Vec2{})
        normal = AwayFrom(collider, centroid - hair);
    return {&collider, way, centroid, normal == Vec2{} ? -direction : normal.Normalized()};
}

// Squared, so it is compared with the squared radius.
float DistanceTo(Collider* collider, Vec2 point)
{
    return AwayFrom(*collider, point).SquaredLength();
}
}

CastHit Circle(Vec2 origin, float radius, Vec2 direction, float distance, int layers)
{
    CastHit nearest;
    direction = direction.Normalized();
    for (auto* collider : Collider::All())
        if (Counts(*collider, layers) && collider->MayBeMetBy(origin, radius, direction))
            if (auto hit = Meet(*collider, origin, radius, direction, nearest ? nearest.distance : distance))
                if (!nearest || hit.distance < nearest.distance)
                    nearest = hit;
    return nearest;
}

CastHit Ray(Vec2 origin, Vec2 direction, float distance, int layers)
{
    return Circle(origin, 0, direction, distance, layers);
}

std::vector<Collider*> OverlapCircle(Vec2 center, float radius, int layers)
{
    std::vector<Collider*> found;
    for (auto* collider : Collider::All())
        if (Counts(*collider, layers) && collider->MayBeWithin(center, radius) &&
            DistanceTo(collider, center) <= radius * radius)
            found.push_back(collider);
    std::ranges::stable_sort(found, {}, [&](auto* collider) { return DistanceTo(collider, center); });
    return found;
}

std::vector<Collider*> OverlapBox(const Rect& box, int layers)
{
    std::vector<Collider*> found;
    for (auto* collider : Collider::All())
    {
        Vec2 center = collider->Object().Position();
        // The point of the box that is nearest to the collider's middle. For a box over x 0 to 10
        // and a circle of radius 3 at x 12, that is x 10, which the circle covers.
        Vec2 nearest{std::clamp(center.x, box.x, box.Right()), std::clamp(center.y, box.y, box.Top())};
        if (Counts(*collider, layers) && collider->ClosestTo(nearest) == nearest)
            found.push_back(collider);
    }
    return found;
}
}
