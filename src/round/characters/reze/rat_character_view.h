/*
 * Declares the rat's view, which joins a scene component with the interface that RatController
 * uses. Construct supplies the animation names and must run before any mood is played.
 */
#pragma once

#include "round/characters/reze/i_rat_character_view.h"
#include "round/characters/reze/rat_animations_config.h"
#include "round/characters/spine_animated_character.h"

namespace velmora
{
class RatCharacterView : public Component, public IRatCharacterView
{
public:
    static void Describe(Fields<RatCharacterView>& fields);
    // Keeps the address only, so the config must outlive the view.
    void Construct(const RatAnimationsConfig& animations) { _animations = &animations; }

    // The qualification matters: a bare Object() would call this override again without end.
    SceneObject& Object() const override { return Component::Object(); }
    Vec2 AimPointOffset() const override { return _aimPointOffset; }
    bool IsEating() const override { return _isEating; }

    Task<> ShowAngryEmotionAsync() override;
    Task<> StartEatingAsync() override;
    Task<> FinishEatingAsync() override;
    Task<> BlowGumAsync(CancellationToken token) override;

private:
    Task<> ThenIdleAsync(Task<> animation);

    Vec2 _aimPointOffset;
    Ref<SpineAnimatedCharacter> _animatedCharacter;
    const RatAnimationsConfig* _animations = nullptr;
    // Changed only by StartEatingAsync and FinishEatingAsync; being angry or blowing gum leaves it
    // as it is.
    bool _isEating = false;
    int _moods = 0; // tells whether another one has come meanwhile
};
}
