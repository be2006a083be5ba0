#pragma once

#include "animation/tweens/base_tween_effect.h"

namespace velmora
{
// Curves that a designer has drawn tell how something changes while the effect plays.
class BaseAnimationByCurveEffect : public BaseTweenEffect
{
public:
    static void Describe(Fields<BaseAnimationByCurveEffect>& fields);

    const Ref<SceneObject>& Target() const { return _target; }
    void SetTarget(Ref<SceneObject> target) { _target = target; }

protected:
    // From 0 to 1, whatever the duration.
    Tween Create() override;
    void OnCompleted() override;
    float Value(int curve) const { return _curves.at(curve).At(_tweenValue); }
    virtual void Show() {}

private:
    Ref<SceneObject> _target;
    std::vector<Curve> _curves;
    bool _rewindOnComplete = true;
    float _tweenValue = 0;
};

// One curve for the whole size, or one for the width and one for the height.
class ScaleByCurveEffect final : public BaseAnimationByCurveEffect
{
public:
    static void Describe(Fields<ScaleByCurveEffect>& fields);

protected:
    void Awake() override;
    void Show() override;

private:
    bool _isUniform = false;
};

// One curve for a number of how the target is drawn, such as the "fillAmount" of its picture. It is shown all the time,
// also while nothing plays.
class MaterialFloatPropertyByCurveEffect final : public BaseAnimationByCurveEffect
{
public:
    static void Describe(Fields<MaterialFloatPropertyByCurveEffect>& fields);

protected:
    void Awake() override;
    void Update() override;

private:
    std::string _propertyName;
    // Of the first target.
    Ref<Component> _material;
    const Field<Component>* _property = nullptr;
};
}
