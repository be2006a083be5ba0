#pragma once

#include "animation/tweens/transformation_effects.h"

namespace velmora
{
// A slot of a popup. The picture of a reward appears in it, and later flies to where the player finds the reward from
// then on. While it flies it lies above all else, and it arrives also when the popup closes meanwhile.
class TasksProgressionRewardItemViewPlaceholder : public Component
{
public:
    static void Describe(Fields<TasksProgressionRewardItemViewPlaceholder>& fields);

    // What the slot holds. Whoever lets it fly away destroys it afterwards.
    Ref<SceneObject> Target;

    Effect& AppearEffect() const { return *_appearEffect; }
    Effect& DisappearEffect() const { return *_disappearEffect; }
    // Both end with their effects.
    Task<> AppearAsync(Ref<SceneObject> target);
    Task<> DisappearAsync(Vec2 target);

private:
    Ref<Effect> _appearEffect;
    Ref<Effect> _disappearEffect; // includes the move
    Ref<MoveEffect> _moveEffect;
    Ref<SceneObject> _targetRoot;
    Ref<SceneObject> _moveTransform; // holds the above, so that it all flies together
};
}
