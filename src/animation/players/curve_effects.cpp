/*
 * Plays designer curves over the length of an effect. The tween from Create() runs a progress from
 * 0 to 1 and stores it, and Value() reads a curve at that progress. The scale is set through
 * Show() from the tween's callback, while the material number is written in Update(), whether or
 * not a tween runs.
 */
#include "animation/players/curve_effects.h"

namespace velmora
{
namespace
{
const RegisterComponent<ScaleByCurveEffect> ScaleByCurveEffectRegistered;
const RegisterComponent<MaterialFloatPropertyByCurveEffect> MaterialFloatPropertyByCurveEffectRegistered;
}

void BaseAnimationByCurveEffect::Describe(Fields<BaseAnimationByCurveEffect>& fields)
{
    fields.Of<BaseTweenEffect>()("target", &BaseAnimationByCurveEffect::_target);
    fields("curves", &BaseAnimationByCurveEffect::_curves);
    fields("rewindOnComplete", &BaseAnimationByCurveEffect::_rewindOnComplete);
}

Tween BaseAnimationByCurveEffect::Create()
{
    // A former play may have left the progress at 1 when it doesn't rewind, and Value() can be
    // read before the new tween's first step.
    _tweenValue = 0;
    return Number(*this, 0, 1, DurationSeconds(),
                  [this](float value)
                  {
                      _tweenValue = value;
                      Show();
                  });
}

void BaseAnimationByCurveEffect::OnCompleted()
{
    // Only the stored progress goes back, and Show() isn't called. The scale therefore stays as
    // last shown, while the material number returns to its curve's value at 0 with the next
    // Update().
    if (_rewindOnComplete)
        _tweenValue = 0;
}

// ---- ScaleByCurveEffect

void ScaleByCurveEffect::Describe(Fields<ScaleByCurveEffect>& fields)
{
    fields.Of<BaseAnimationByCurveEffect>()("isUniform", &ScaleByCurveEffect::_isUniform);
}

void ScaleByCurveEffect::Awake()
{
    BaseAnimationByCurveEffect::Awake();
    if (!Target())
        Report(Severity::Error, "Invalid target on Tween Effect");
}

void ScaleByCurveEffect::Show()
{
    // A uniform scale reads the first curve for both axes; otherwise the second curve gives the
    // height. Value() uses at(), which throws when that curve isn't there.
    if (Target())
        Target()->SetLocalScale({Value(0), Value(_isUniform ? 0 : 1)});
}

// ---- MaterialFloatPropertyByCurveEffect

void MaterialFloatPropertyByCurveEffect::Describe(Fields<MaterialFloatPropertyByCurveEffect>& fields)
{
    fields.Of<BaseAnimationByCurveEffect>()("propertyName", &MaterialFloatPropertyByCurveEffect::_propertyName);
}

void MaterialFloatPropertyByCurveEffect::Awake()
{
    BaseAnimationByCurveEffect::Awake();
    if (!Target())
        return Report(Severity::Error, "Invalid target on Material Property Effect");
    // Takes the first field that has the name and holds at least one number, and keeps it with its
    // component so that Update() needn't search. When none fits, _material stays empty and
    // Update() does nothing.
    for (auto& component : Target()->Components())
        for (auto& field : component->Type().fields)
            if (!_property && field.name == _propertyName && field.numbers > 0)
            {
                _material = *component;
                _property = &field;
            }
}

void MaterialFloatPropertyByCurveEffect::Update()
{
    // Writes the first number of the field; if it has more, they keep their values.
    if (_material)
        _property->state(*_material).numbers[0] = Value(0);
}
}
