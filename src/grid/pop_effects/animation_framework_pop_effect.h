/*
 * Hands the playing over to a composed effect: PopEffect::PlayAsync calls the override here, which
 * returns that effect's own task.
 */
#pragma once

#include "animation/effect.h"
#include "grid/pop_effects/pop_effect.h"

namespace velmora
{
// Plays an effect that its template composes.
class AnimationFrameworkPopEffect : public PopEffect
{
public:
    static void Describe(Fields<AnimationFrameworkPopEffect>& fields);

protected:
    Task<> PlayAsyncImplementation(GridItemId) override { return _effect->PlayAsync(Token()); }

private:
    Ref<Effect> _effect;
};
}
