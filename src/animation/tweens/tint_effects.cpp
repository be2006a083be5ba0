/*
 * Gives each of the six fade and colour effects its registration constant and its field
 * description. None adds a field of its own: each Describe hands on to that of TargetEffect, with
 * the value and target types that the effect inherits, float for fades and Color for tints.
 */
#include "animation/tweens/tint_effects.h"

namespace velmora
{
namespace
{
const RegisterComponent<CanvasGroupFadeEffect> CanvasGroupFadeEffectRegistered;
const RegisterComponent<ImageFadeEffect> ImageFadeEffectRegistered;
const RegisterComponent<SpriteFadeEffect> SpriteFadeEffectRegistered;
const RegisterComponent<ImageColorTweenEffect> ImageColorTweenEffectRegistered;
const RegisterComponent<SpriteColorTweenEffect> SpriteColorTweenEffectRegistered;
const RegisterComponent<TextColorTweenEffect> TextColorTweenEffectRegistered;
}

void CanvasGroupFadeEffect::Describe(Fields<CanvasGroupFadeEffect>& fields)
{
    // Both types have to match the effect's base: BaseFadeTweenEffect<CanvasGroup> derives from
    // TargetEffect<float, CanvasGroup>.
    fields.Of<TargetEffect<float, CanvasGroup>>();
}

void ImageFadeEffect::Describe(Fields<ImageFadeEffect>& fields)
{
    fields.Of<TargetEffect<float, Image>>();
}

void SpriteFadeEffect::Describe(Fields<SpriteFadeEffect>& fields)
{
    fields.Of<TargetEffect<float, SpriteRenderer>>();
}

void ImageColorTweenEffect::Describe(Fields<ImageColorTweenEffect>& fields)
{
    fields.Of<TargetEffect<Color, Image>>();
}

void SpriteColorTweenEffect::Describe(Fields<SpriteColorTweenEffect>& fields)
{
    fields.Of<TargetEffect<Color, SpriteRenderer>>();
}

void TextColorTweenEffect::Describe(Fields<TextColorTweenEffect>& fields)
{
    fields.Of<TargetEffect<Color, Label>>();
}
}
