#pragma once

#include "animation/tweens/from_to_effect.h"
#include "engine/widgets/image.h"
#include "engine/widgets/slider.h"

namespace velmora
{
// Something that two numbers can be given to.
class AbstractVector3Provider : public Component
{
public:
    virtual Vec2 Get() const = 0;
    virtual void Set(Vec2 value) = 0;
};

class RectTransformScaleProvider final : public AbstractVector3Provider
{
public:
    static void Describe(Fields<RectTransformScaleProvider>& fields);
    Vec2 Get() const override { return _rectTransform->LocalScale(); }
    void Set(Vec2 value) override { _rectTransform->SetLocalScale(value); }

private:
    Ref<SceneObject> _rectTransform;
};

// How much larger a widget is than the room between its anchors.
class RectTransformSizeDeltaProvider final : public AbstractVector3Provider
{
public:
    static void Describe(Fields<RectTransformSizeDeltaProvider>& fields);
    Vec2 Get() const override { return _rectTransform->Placement().size; }
    void Set(Vec2 value) override;

private:
    Ref<SceneObject> _rectTransform;
};

// How thin the borders of a stretched picture are; only the first number counts.
class ImagePixelsPerUnitMultiplierXProvider final : public AbstractVector3Provider
{
public:
    static void Describe(Fields<ImagePixelsPerUnitMultiplierXProvider>& fields);
    Vec2 Get() const override { return {_image->PixelsPerUnitMultiplier(), 0}; }
    void Set(Vec2 value) override { _image->SetPixelsPerUnitMultiplier(value.x); }

private:
    Ref<Image> _image;
};

// How far a progress bar is; only the first number counts.
class SliderValueProvider final : public AbstractVector3Provider
{
public:
    static void Describe(Fields<SliderValueProvider>& fields);
    Vec2 Get() const override { return {_slider->Value(), 0}; }
    void Set(Vec2 value) override { _slider->SetValue(value.x); }

private:
    Ref<Slider> _slider;
};

// Changes several things alike: the fill of a progress bar and the glow at its end.
class Vector3Effect final : public FromToEffect<Vec2>
{
public:
    static void Describe(Fields<Vector3Effect>& fields);

protected:
    void Put(const Vec2& value) override;
    Tween GoTo(const Vec2& value) override;
    void OnCompleted() override { Put(RewindOnComplete() ? From() : To()); }

private:
    std::vector<Ref<AbstractVector3Provider>> _providers;
};
}
