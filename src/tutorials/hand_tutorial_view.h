#pragma once

#include "animation/effect.h"

namespace velmora
{
// A hand that shows a movement, again and again.
class HandTutorialView : public Component
{
public:
    static void Describe(Fields<HandTutorialView>& fields);

    Vec2 FocusPosition() const { return _fingerTransform->Position(); }
    Task<> PlayMoveLoopedEffectAsync(CancellationToken token);
    Task<> HideAsync(CancellationToken token);

private:
    Ref<SceneObject> _fingerTransform; // where its finger points
    Ref<Effect> _moveEffect;
    Ref<Effect> _activateEffect;
    Ref<Effect> _deactivateEffect;
};
}
