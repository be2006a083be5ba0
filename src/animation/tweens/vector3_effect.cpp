/*
 * Drives several properties with one pair of numbers. Each provider wraps one property of a widget
 * behind Get and Set, and Vector3Effect hands the same value to all its providers, in their order
 * in the list. Its tween runs a plain number from 0 to 1 and works out the pair at each step.
 */
#include "animation/tweens/vector3_effect.h"

namespace velmora
{
namespace
{
const RegisterComponent<RectTransformScaleProvider> RectTransformScaleProviderRegistered;
const RegisterComponent<RectTransformSizeDeltaProvider> RectTransformSizeDeltaProviderRegistered;
const RegisterComponent<ImagePixelsPerUnitMultiplierXProvider> ImagePixelsPerUnitMultiplierXProviderRegistered;
const RegisterComponent<SliderValueProvider> SliderValueProviderRegistered;
const RegisterComponent<Vector3Effect> Vector3EffectRegistered;
}

void RectTransformScaleProvider::Describe(Fields<RectTransformScaleProvider>& fields)
{
    fields("rectTransform", &RectTransformScaleProvider::_rectTransform);
}

void RectTransformSizeDeltaProvider::Describe(Fields<RectTransformSizeDeltaProvider>& fields)
{
    fields("rectTransform", &RectTransformSizeDeltaProvider::_rectTransform);
}

void RectTransformSizeDeltaProvider::Set(Vec2 value)
{
    // Only the size may change, so the whole placement is read, altered and written back.
    auto placement = _rectTransform->Placement();
    placement.size = value;
    _rectTransform->SetPlacement(placement);
}

void ImagePixelsPerUnitMultiplierXProvider::Describe(Fields<ImagePixelsPerUnitMultiplierXProvider>& fields)
{
    fields("image", &ImagePixelsPerUnitMultiplierXProvider::_image);
}

void SliderValueProvider::Describe(Fields<SliderValueProvider>& fields)
{
    fields("slider", &SliderValueProvider::_slider);
}

void Vector3Effect::Describe(Fields<Vector3Effect>& fields)
{
    fields.Of<FromToEffect<Vec2>>()("providers", &Vector3Effect::_providers);
}

void Vector3Effect::Put(const Vec2& value)
{
    for (auto& provider : _providers)
        provider->Set(value);
}

Tween Vector3Effect::GoTo(const Vec2& value)
{
    // From (0, 0) to (10, 4), a part of 0.5 puts (5, 2). At 1 the goal itself is put, so that
    // rounding in Lerp can't leave the end slightly off. Both ends are copied, so a later SetFrom
    // doesn't bend a running tween.
    return Number(*this, 0, 1, DurationSeconds(),
                  [this, from = From(), to = value](float part) { Put(part == 1 ? to : Lerp(from, to, part)); });
}
}
