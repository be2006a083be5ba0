#pragma once

#include "animation/effect.h"

namespace velmora
{
// A hint that lies over the interface: a hand, a word, a light. It comes and goes with two effects.
class AnimationFrameworkBaseTutorialView : public Component
{
public:
    static void Describe(Fields<AnimationFrameworkBaseTutorialView>& fields);

    Task<> ShowAsync() { return PlayAsync(_showEffect); }
    Task<> HideAsync() { return PlayAsync(_hideEffect); }

private:
    Task<> PlayAsync(Ref<Effect> effect);

    Ref<Effect> _showEffect;
    Ref<Effect> _hideEffect;
};
}
