#pragma once

#include "animation/composites/composite_effect.h"

namespace velmora
{
// Several things appear together a moment after a clip has called.
class TweenPathController : public Component
{
public:
    static void Describe(Fields<TweenPathController>& fields);

    void PlayTweenPath();

private:
    static Task<> PlayDelayedAsync(Ref<CompositeEffect> effect);

    std::vector<Ref<CompositeEffect>> _appearEffects;
};
}
