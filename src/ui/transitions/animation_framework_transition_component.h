#pragma once

#include "animation/effect.h"
#include "engine/screens/screen_transition.h"

#include <optional>

namespace velmora
{
// A screen comes or goes with an effect of its template.
class AnimationFrameworkTransitionComponent : public ScreenTransition
{
public:
    static void Describe(Fields<AnimationFrameworkTransitionComponent>& fields);

    void Animate(SceneObject& target, std::function<void()> callWhenFinished) override;
    void Stop(SceneObject& target) override;

protected:
    void Awake() override { _lifetimeCancellationToken = Token(); }
    // The effect moves what it was made to move, whatever the target is.
    virtual Task<> AnimateAsync(Ref<SceneObject> target, std::function<void()> callWhenFinished);

private:
    Ref<Effect> _effect;
    std::optional<CancellationSource> _playingEffectCts;
    CancellationToken _lifetimeCancellationToken;
};
}
