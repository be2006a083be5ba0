/*
 * Fades or recolours canvas groups, images, sprites and labels. Two templates hold the shared
 * behaviour: Put sets a value on the target at once, while GoTo returns a tween that leads the
 * target there within the effect's duration. The final classes pick the target type and describe
 * their fields; the canvas group's fade also settles its own value on completion.
 */
#pragma once

#include "animation/tweens/from_to_effect.h"
#include "engine/visuals/sprite_renderer.h"
#include "engine/widgets/canvas_group.h"
#include "engine/widgets/image.h"
#include "engine/widgets/label.h"

namespace velmora
{
// Makes something appear or disappear little by little. Its colour stays.
template <class T>
class BaseFadeTweenEffect : public TargetEffect<float, T>
{
protected:
    // The base depends on T, so its members are found only through `this->`.
    void Put(const float& alpha) override { this->_target->SetAlpha(alpha); }
    Tween GoTo(const float& alpha) override { return Fade(*this->_target, alpha, this->DurationSeconds()); }
};

class CanvasGroupFadeEffect final : public BaseFadeTweenEffect<CanvasGroup>
{
public:
    static void Describe(Fields<CanvasGroupFadeEffect>& fields);

protected:
    // With from 0 and to 1 it ends at 0 if it rewinds, else at 1.
    void OnCompleted() override { Put(RewindOnComplete() ? From() : To()); }
};

class ImageFadeEffect final : public BaseFadeTweenEffect<Image>
{
public:
    static void Describe(Fields<ImageFadeEffect>& fields);
};

class SpriteFadeEffect final : public BaseFadeTweenEffect<SpriteRenderer>
{
public:
    static void Describe(Fields<SpriteFadeEffect>& fields);
};

// Takes something from one colour to another.
template <class T>
class BaseColorTweenEffect : public TargetEffect<Color, T>
{
protected:
    void Put(const Color& color) override { this->_target->SetTint(color); }
    Tween GoTo(const Color& color) override { return Tint(*this->_target, color, this->DurationSeconds()); }
};

class ImageColorTweenEffect final : public BaseColorTweenEffect<Image>
{
public:
    static void Describe(Fields<ImageColorTweenEffect>& fields);
};

class SpriteColorTweenEffect final : public BaseColorTweenEffect<SpriteRenderer>
{
public:
    static void Describe(Fields<SpriteColorTweenEffect>& fields);
};

class TextColorTweenEffect final : public BaseColorTweenEffect<Label>
{
public:
    static void Describe(Fields<TextColorTweenEffect>& fields);
};
}
