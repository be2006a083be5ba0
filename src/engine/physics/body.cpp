/*
 * Moves an object with a circle collider frame by frame while it has a velocity. Update turns
 * velocity and gravity into a stretch of way, and Fly walks it piece by piece, reflecting what is
 * left at each obstacle. Listeners run in the middle of this and may stop the flight, so the
 * velocity is looked at again after them.
 */
#include "engine/physics/body.h"

#include "engine/physics/casts.h"
#include "engine/physics/collider.h"
#include "engine/tasks/time.h"

namespace engine
{
namespace
{
const RegisterComponent<Body> BodyRegistered;
constexpr int MostBouncesInAFrame = 8;
}

void Body::Describe(Fields<Body>& fields)
{
    fields("gravityScale", &Body::_gravityScale)("obstacles", &Body::_obstacles);
}

void Body::Push(Vec2 velocity)
{
    _velocity = velocity;
    _last.reset();
}

void Body::Stop()
{
    _velocity.reset();
}

// It moves with the frames, not with fixed steps: a shot that crosses the screen in half a second would stutter.
void Body::Update()
{
    if (!_velocity)
        return;
    Vec2 fall{0, -Gravity * _gravityScale * Time::Delta};
    // Half of this frame's gain makes the way exact under steady gravity: from rest, with scale 1
    // and 0.1 s, fall is -0.981 and way -0.049.
    Vec2 way = (*_velocity + fall * 0.5f) * Time::Delta;
    *_velocity += fall;
    Fly(way);
}

void Body::Fly(Vec2 way)
{
    float radius = Object().Require<CircleCollider>().WorldRadius();
    for (int bounces = 0; bounces < MostBouncesInAFrame && _velocity; bounces++)
    {
        Vec2 from = Object().Position();
        auto hit = Casts::Circle(from, radius, way, way.Length(), _obstacles.bits);
        Vec2 moved = hit ? hit.centroid - from : way;
        Object().SetPosition(from + moved);
        EnterTriggers(_last.value_or(from));
        _last = from + moved;
        if (!hit)
            return;
        Tell(Object().Path(), Collided, *hit.collider);
        // A listener may have called Stop(), and then there is no velocity left to reflect.
        if (!_velocity)
            return;
        _velocity = Reflected(*_velocity, hit.normal);
        way = Reflected(way - moved, hit.normal);
    }
}

void Body::EnterTriggers(Vec2 from)
{
    Vec2 way = Object().Position() - from;
    float radius = Object().Require<CircleCollider>().WorldRadius();
    // Goes through a copy, as a listener may enable or disable colliders and so change the list. A
    // trigger that the circle touched at the start was entered before and isn't told again.
    for (auto* collider : std::vector(Collider::All()))
        if (collider->IsTrigger() && Distance(collider->ClosestTo(from), from) > radius &&
            collider->DistanceTo(from, radius, way.Normalized()) <= way.Length())
            Tell(Object().Path(), TriggerEntered, *collider);
}
}
