#pragma once

#include "engine/base/math.h"
#include "engine/tasks/task.h"
#include "game.h"

namespace engine
{
class SceneObject;
}

namespace velmora
{
// How hard something hits the grid. The push ends at the distance EffectSize, and is smaller the larger the divider.
struct BubbleImpact
{
    int EffectSize;
    int Divider;
    float DurationForward;
    float DurationToPoint;
    float Delay = 0;
};

class BubbleImpactHelper
{
public:
    // Pushes an object away from where something hit, and lets it swing back. All places are local; cancelling puts
    // it back at once.
    Task<> AnimateAsync(Vec2 originalPosition, Vec2 triggeredBubbleLocalPosition, SceneObject& object,
                        const BubbleImpact& impact, CancellationToken token) const;
};
}
