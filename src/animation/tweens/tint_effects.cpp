#include "animation/tweens/tint_effects.h"

namespace velmora
{
namespace
{
const RegisterComponent<CanvasGroupFadeEffect> RegisteredGroupFade;
const RegisterComponent<ImageFadeEffect> RegisteredImageFade;
const RegisterComponent<SpriteFadeEffect> RegisteredSpriteFade;
const RegisterComponent<ImageColorTweenEffect> RegisteredImageColor;
const RegisterComponent<SpriteColorTweenEffect> RegisteredSpriteColor;
const RegisterComponent<TextColorTweenEffect> RegisteredTextColor;
}

void CanvasGroupFadeEffect::Describe(Fields<CanvasGroupFadeEffect>& fields)
{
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
