/*
 * Shakes one object with a sequence of delay, push and return. Both moves are in local space and
 * the second ends at the original position, so hits in a row don't add up to a shift.
 */
#include "grid/views/bubble_impact_helper.h"

#include "engine/scene/scene_object.h"
#include "engine/tweens/sequence.h"
#include "engine/tweens/tweens.h"

namespace velmora
{
Task<> BubbleImpactHelper::AnimateAsync(Vec2 originalPosition, Vec2 triggeredBubbleLocalPosition, SceneObject& object,
                                        const BubbleImpact& impact, CancellationToken token) const
{
    Vec2 way = originalPosition - triggeredBubbleLocalPosition;
    // The push shrinks in a straight line with distance. With EffectSize 5, Divider 4 and a hit 3
    // away it is (5 - 3) / 4 = 0.5; at 5 away it is 0, and further out it turns negative, towards
    // the hit.
    float push = (static_cast<float>(impact.EffectSize) - way.Length()) / static_cast<float>(impact.Divider);
    return Sequence(object)
        .Wait(impact.Delay)
        .Append(Move(object, originalPosition + way.Normalized() * push, impact.DurationForward, Space::Local))
        .Append(Move(object, originalPosition, impact.DurationToPoint, Space::Local))
        .AsTask(std::move(token), OnCancel::Complete);
}
}
