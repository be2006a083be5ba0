#pragma once

#include "animation/tweens/transformation_effects.h"

namespace velmora
{
// Something that Reze spits at a bubble.
class FrostSpitView : public Component
{
public:
    static void Describe(Fields<FrostSpitView>& fields);
    // In the world. Over when it has arrived.
    Task<> ThrowAsync(Vec2 fromPosition, Ref<SceneObject> target, CancellationToken token);

private:
    Ref<Effect> _throwEffect; // the move is part of it
    Ref<MoveEffectTransform> _moveEffect;
};
}
