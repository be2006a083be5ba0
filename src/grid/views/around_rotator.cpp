/*
 * Turns an object around a centre by tweening one number from 0 to 1, which scales both the angle
 * still to cover and the change in distance from the centre. The last step sets the exact target,
 * if the object is still there.
 */
#include "grid/views/around_rotator.h"

#include "engine/scene/scene_object.h"
#include "engine/tweens/tweens.h"

namespace velmora
{
Task<> AroundRotator::RotateAsync(Ref<SceneObject> object, Vec2 target, Vec2 centerPoint, float duration,
                                  CancellationToken token) const
{
    Vec2 from = object->Position() - centerPoint, to = target - centerPoint;
    float degrees = std::atan2(Cross(from, to), Dot(from, to)) / DegreesToRadians;
    // atan2 gives -180 to 180, so -90 becomes 270 and the turn goes the long way round. A target
    // that rounding has put at -0.5 stays there and doesn't cause a full circle.
    if (degrees < -1)
        degrees += 360;
    // An object that starts on the centre has no distance to scale, and 1 avoids the division by
    // zero.
    float growth = from.Length() > 0 ? to.Length() / from.Length() : 1;
    co_await Number(*object, 0, 1, duration, [=](float part)
                    { object->SetPosition(centerPoint + Rotated(from, degrees * part) * Lerp(1, growth, part)); })
        .AsTask(token, OnCancel::CompleteAndGoOn);
    if (object)
        object->SetPosition(target);
}
}
