#pragma once

#include "engine/animation/skeleton.h"
#include "round/characters/i_spine_animated_character.h"

namespace velmora
{
// Plays a character's animations one at a time: whoever waits for one goes on when the next begins.
class SpineAnimatedCharacter : public Component, public ISpineAnimatedCharacter
{
public:
    static void Describe(Fields<SpineAnimatedCharacter>& fields);

    float TimeScale() const override { return _skeletonGraphic->TimeScale(); }
    void SetTimeScale(float scale) override { _skeletonGraphic->SetTimeScale(scale); }
    Vec2 HandThrowPosition() const override { return _throwPoint->Position(); }

    Task<> PlayAnimationAsync(std::string animationName, bool loop, float timeScale) override;
    Task<> PlayAnimationAsync(std::string animationName, std::string eventName, float customTimeScale) override;
    // To its end, and then the character is idle again.
    Task<> PlayAnimationAsync(std::string animationName)
    {
        return PlayAnimationAsync(std::move(animationName), std::string(), -1);
    }
    Task<> PlayAnimationAndResetToIdleAfterAsync(std::string animationName, bool loop);
    void SetAnimation(const std::string& animationName, bool loop);

    void Reset(); // stands still, as it was drawn
    void ResetCurrentToIdle() override;
    // Nobody waits any longer for the animation that plays.
    void CancelActiveAnimations();

protected:
    void OnDestroy() override { CancelActiveAnimations(); }

private:
    Ref<Skeleton> _skeletonGraphic;
    std::string _idleAnimationName = "Idle";
    Ref<SceneObject> _throwPoint;
    int _trackIndex = 0;
    float _mixDuration = 0;

    std::optional<CompletionSource<>> _pending;
    int _plays = 0; // tells whether an animation still has the track
};
}
