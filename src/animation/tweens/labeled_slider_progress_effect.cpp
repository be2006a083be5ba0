/*
 * Moves a slider and rewrites its label in step: Create() runs a number from _from to _to and
 * passes the values to Show(), which Init() also uses for the first display.
 */
#include "animation/tweens/labeled_slider_progress_effect.h"

namespace velmora
{
namespace
{
const RegisterComponent<LabeledSliderProgressEffect> LabeledSliderProgressEffectRegistered;
}

const LabeledSliderProgressEffect::Format LabeledSliderProgressEffect::DefaultFormatter = [](float current, float)
{ return ToText(current); };

void LabeledSliderProgressEffect::Describe(Fields<LabeledSliderProgressEffect>& fields)
{
    fields.Of<BaseTweenEffect>()("slider", &LabeledSliderProgressEffect::_slider);
    fields("label", &LabeledSliderProgressEffect::_label)("from", &LabeledSliderProgressEffect::_from);
    fields("to", &LabeledSliderProgressEffect::_to);
}

// Changes what is displayed but not _from and _to, which are set separately before a play. The
// range comes before Show(), because the formatter is given its maximum.
void LabeledSliderProgressEffect::Init(Format formatter, float currentValue, float minValue, float maxValue)
{
    _formatter = std::move(formatter);
    _slider->SetRange(minValue, maxValue);
    Show(currentValue);
}

Tween LabeledSliderProgressEffect::Create()
{
    return Number(*this, _from, _to, DurationSeconds(), [this](float value) { Show(value); });
}

void LabeledSliderProgressEffect::Show(float value)
{
    _slider->SetValue(value);
    _label->SetText((_formatter ? _formatter : DefaultFormatter)(value, Max()));
}
}
