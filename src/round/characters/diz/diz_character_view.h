/*
 * Declares the view that shows Diz's meter, his two pictures and his throws, built from references
 * that Describe fills. DizSwitch is the small helper behind each picture, and Diz's body is moved
 * through one private PlayAsync. Between calls the view remembers just the last progress and the
 * cancellation source of the meter effect.
 */
#pragma once

#include "animation/tweens/transformation_effects.h"
#include "engine/scene/template.h"
#include "engine/widgets/image.h"
#include "round/characters/diz/diz_throw_bubble_view.h"
#include "round/characters/diz/i_diz_character_view.h"
#include "round/characters/spine_animated_character.h"

namespace velmora
{
// A picture that turns into another one.
struct DizSwitch
{
    Ref<SceneObject> SceneObject;
    Ref<Effect> Effect;
    Ref<Image> CurrentImage;
    Ref<Image> NextImage; // shows while the effect plays

    static void Describe(Fields<DizSwitch>& fields);
    // Sets the sprite at once, without the effect, and makes the object active; SwitchAsync does
    // not activate it.
    void Show(const Sprite& sprite) const;
    Task<> SwitchAsync(Sprite sprite, CancellationToken token) const;
};

class DizCharacterView : public Component, public IDizCharacterView
{
public:
    static void Describe(Fields<DizCharacterView>& fields);

    Task<> SetProgressAsync(float progress) override;
    Task<> ConsumeAsync(std::vector<Sprite> sprites) override;
    void Init(const std::vector<Sprite>& sprites) override;
    Task<> ThrowBubbleAsync(std::vector<Ref<SceneObject>> targets, std::vector<Vec2> to,
                            CancellationToken token) override;
    Task<> ShowSadEmotionAsync() override { return PlayAsync(_sadAnimationName); }
    Task<> ShowHappyEmotionAsync() override { return PlayAsync(_happyAnimationName); }

private:
    // The throw, sad and happy animations all go through here, so a change affects all three.
    Task<> PlayAsync(const std::string& animationName)
    {
        return _spineAnimatedCharacter->PlayAnimationAndResetToIdleAfterAsync(animationName, false);
    }
    Task<> ThrowAsync(Ref<SceneObject> target, Vec2 to, CancellationToken token);

    Ref<SpineAnimatedCharacter> _spineAnimatedCharacter;
    Ref<Effect> _appearEffect;
    Ref<Effect> _progressEffect;
    Ref<RotationEffect> _progressRotationEffect; // part of it
    Ref<Effect> _clearEffect;
    Ref<RotationEffect> _clearRotationEffect;
    float _progressStartRotation = 0; // of the needle, at progress 0
    // At progress 1; values between are interpolated linearly from the start angle.
    float _progressEndRotation = 0;
    Ref<SceneObject> _meterTransform;
    DizSwitch _bigSwitch;   // what he throws next
    DizSwitch _smallSwitch; // and after that
    Template<DizThrowBubbleView> _throwEffectTemplate;
    std::string _throwAnimationName;
    std::string _sadAnimationName;
    std::string _happyAnimationName;

    // Empty until the first SetProgressAsync. Each call cancels the old source and puts a new one
    // in its place, made from the component's own token.
    std::optional<CancellationSource> _activeEffect;
    // The value last asked for, not where the needle stands. It decides between the rising and the
    // clearing effect.
    float _previousProgress = 0;
};
}
