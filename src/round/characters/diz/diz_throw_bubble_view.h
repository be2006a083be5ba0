#pragma once

#include "animation/tweens/transformation_effects.h"
#include "engine/visuals/sorting_layer.h"

namespace velmora
{
// Carries something from Diz's hand to its place, over all that lies between.
class DizThrowBubbleView : public Component
{
public:
    static void Describe(Fields<DizThrowBubbleView>& fields);
    // Both places in the world. However it ends, the object is back where it belongs.
    Task<> ThrowAsync(Ref<SceneObject> target, Vec2 from, Vec2 to, CancellationToken token);

private:
    Ref<Effect> _throwEffect; // the move is part of it
    Ref<MoveEffect> _moveEffect;
    Ref<SceneObject> _throwEffectContainer;
};
}
