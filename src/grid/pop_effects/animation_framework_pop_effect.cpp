/*
 * Registers the component and describes its effect reference along with the fields it inherits
 * from PopEffect.
 */
#include "grid/pop_effects/animation_framework_pop_effect.h"

namespace velmora
{
namespace
{
const RegisterComponent<AnimationFrameworkPopEffect> AnimationFrameworkPopEffectRegistered;
}

void AnimationFrameworkPopEffect::Describe(Fields<AnimationFrameworkPopEffect>& fields)
{
    fields.Of<PopEffect>()("effect", &AnimationFrameworkPopEffect::_effect);
}
}
