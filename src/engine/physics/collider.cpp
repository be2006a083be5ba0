/*
 * Keeps the list of working colliders and does the geometry of circles and upright boxes for casts
 * and bodies. Enabling adds a collider to the list and disabling takes it out, so its order is the
 * order of enabling, by which casts settle ties. Both shapes reduce a moving circle to a moving
 * point against a shape grown by the circle's radius. Directions must have length 1, or the
 * distances come out wrong.
 */
#include "engine/physics/collider.h"

#include <algorithm>
#include <limits>

namespace engine
{
namespace
{
const RegisterComponent<CircleCollider> CircleColliderRegistered;
const RegisterComponent<BoxCollider> BoxColliderRegistered;
constexpr float Hair = 1e-2f;
constexpr float Never = std::numeric_limits<float>::infinity();

std::vector<Collider*> Working;

float DistanceToCircle(Vec2 origin, Vec2 direction, Vec2 center, float radius)
{
    Vec2 away = origin - center;
    // The quadratic for where the ray cuts the circle. From (0, 0) along (1, 0) to a circle of
    // radius 1 at (5, 0), b is -5, c is 24 and root is 1, so the distance is 5 - 1 = 4. With b at
    // 0 or more the ray isn't coming nearer.
    float b = Dot(away, direction), c = away.SquaredLength() - radius * radius;
    float root = b * b - c;
    if (root < 0 || b >= 0)
        return Never;
    return std::max(0.0f, -b - std::sqrt(root));
}

float DistanceToRect(Vec2 origin, Vec2 direction, const Rect& rect)
{
    float enter = 0, leave = Never;
    auto cut = [&](float from, float along, float low, float high)
    {
        // A ray along the other axis never crosses these two edges, and dividing by 0 must be
        // avoided. Outside them, -1 makes leave smaller than any enter, which is a miss.
        if (along == 0)
        {
            if (from < low || from > high)
                leave = -1;
            return;
        }
        // The ray is inside the rectangle only while it is between the edges on both axes. Spans
        // of 2 to 4 and 3 to 6 give a hit at 3; 2 to 4 and 5 to 6 give none.
        float first = (low - from) / along, second = (high - from) / along;
        enter = std::max(enter, std::min(first, second));
        leave = std::min(leave, std::max(first, second));
    };
    cut(origin.x, direction.x, rect.x, rect.Right());
    cut(origin.y, direction.y, rect.y, rect.Top());
    return enter <= leave ? enter : Never;
}
}

const std::vector<Collider*>& Collider::All()
{
    return Working;
}

void Collider::Describe(Fields<Collider>& fields)
{
    fields("isTrigger", &Collider::_isTrigger);
}

void Collider::OnEnable()
{
    Working.push_back(this);
}

void Collider::OnDisable()
{
    std::erase(Working, this);
}

// ---- Circles

void CircleCollider::Describe(Fields<CircleCollider>& fields)
{
    fields("radius", &CircleCollider::_radius).Of<Collider>();
}

void CircleCollider::SetRadius(float radius)
{
    _radius = radius;
    // A new radius doesn't change the object's placement version, so the kept disc has to be
    // dropped by hand.
    _placement.reset();
}

const CircleCollider::Disc& CircleCollider::InWorld() const
{
    unsigned placement = Object().PlacementVersion();
    if (_placement != placement)
    {
        Vec2 scale = Object().WorldScale();
        // A circle stays a circle under uneven scale, and the larger side counts: radius 0.5 at
        // scale (2, -3) becomes 1.5.
        _inWorld = {Object().Position(), _radius * std::max(std::abs(scale.x), std::abs(scale.y))};
        _placement = placement;
    }
    return _inWorld;
}

Vec2 CircleCollider::ClosestTo(Vec2 world) const
{
    auto [center, radius] = InWorld();
    Vec2 away = world - center;
    // A covered point comes back unchanged, not recomputed, because casts compare it for equality.
    return away.SquaredLength() <= radius * radius ? world : center + away.Normalized() * radius;
}

float CircleCollider::DistanceTo(Vec2 origin, float radius, Vec2 direction) const
{
    auto& disc = InWorld();
    return DistanceToCircle(origin, direction, disc.center, disc.radius + radius);
}

bool CircleCollider::MayBeMetBy(Vec2 origin, float radius, Vec2 direction) const
{
    auto& disc = InWorld();
    Vec2 way = disc.center - origin;
    // The cross product is how far the centre lies beside the line of flight. What lies behind the
    // origin passes too and is left to the exact test.
    float aside = way.x * direction.y - way.y * direction.x, reach = disc.radius + radius + Hair;
    return aside * aside <= reach * reach;
}

bool CircleCollider::MayBeWithin(Vec2 center, float radius) const
{
    auto& disc = InWorld();
    float reach = disc.radius + radius + Hair;
    return (disc.center - center).SquaredLength() <= reach * reach;
}

// ---- Boxes

void BoxCollider::Describe(Fields<BoxCollider>& fields)
{
    fields("size", &BoxCollider::_size).Of<Collider>();
}

Rect BoxCollider::Bounds() const
{
    // A mirrored object has a negative scale, but std::clamp needs the low edge below the high
    // one.
    Vec2 size = Scaled(_size, Object().WorldScale());
    return Rect::Around(Object().Position(), {std::abs(size.x), std::abs(size.y)});
}

Vec2 BoxCollider::ClosestTo(Vec2 world) const
{
    Rect box = Bounds();
    return {std::clamp(world.x, box.x, box.Right()), std::clamp(world.y, box.y, box.Top())};
}

// A circle meets a box when its centre meets the box grown by the radius, which has round corners.
float BoxCollider::DistanceTo(Vec2 origin, float radius, Vec2 direction) const
{
    Rect box = Bounds();
    Rect wider{box.x - radius, box.y, box.width + 2 * radius, box.height};
    Rect higher{box.x, box.y - radius, box.width, box.height + 2 * radius};
    // The two rectangles and four corner circles together make the grown box. For a box from (0,
    // 0) to (2, 2) and radius 1, a circle coming from (-5, 2.5) along x misses wider, meets higher
    // after 5 and the corner at (0, 2) after about 4.13, which wins. With radius 0 both rectangles
    // are the box itself.
    float distance = std::min(DistanceToRect(origin, direction, wider), DistanceToRect(origin, direction, higher));
    if (radius > 0)
        for (Vec2 corner : {Vec2{box.x, box.y}, {box.Right(), box.y}, {box.x, box.Top()}, {box.Right(), box.Top()}})
            distance = std::min(distance, DistanceToCircle(origin, direction, corner, radius));
    return distance;
}
}
