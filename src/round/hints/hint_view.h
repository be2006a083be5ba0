#pragma once

#include "animation/effect.h"

namespace velmora
{
// Something that moves to catch the player's eye. The appear effect is the hint itself: it ends when that has been seen
// enough, or goes on until the hint is hidden.
class HintView : public Component
{
public:
    static void Describe(Fields<HintView>& fields);

    bool AppearEffectIsPlaying() const { return _appearEffect->IsPlaying(); }
    bool DisappearEffectIsPlaying() const { return _disappearEffect->IsPlaying(); }
    virtual Task<> PlayAppearEffectAsync(CancellationToken token) { return _appearEffect->PlayAsync(std::move(token)); }
    // Also ends the other effect.
    virtual Task<> PlayDisappearEffectAsync(CancellationToken token);

private:
    Ref<Effect> _appearEffect;
    Ref<Effect> _disappearEffect;
};
}
