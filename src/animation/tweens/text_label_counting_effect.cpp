/*
 * Counts a whole number from one value to another and rewrites a label on the way.
 */
#include "animation/tweens/text_label_counting_effect.h"

namespace velmora
{
namespace
{
const RegisterComponent<TextLabelCountingEffect> TextLabelCountingEffectRegistered;
}

void TextLabelCountingEffect::Describe(Fields<TextLabelCountingEffect>& fields)
{
    fields.Of<BaseTweenEffect>()("textLabel", &TextLabelCountingEffect::_textLabel);
    fields("from", &TextLabelCountingEffect::_from)("to", &TextLabelCountingEffect::_to);
}

Tween TextLabelCountingEffect::Create()
{
    // A formatter makes the whole text, and Postfix is then left out. Without one, 5 and a postfix
    // of "%" give "5%".
    return Count(*this, _from, _to, DurationSeconds(), [this](long long value)
                 { _textLabel->SetText(Formatter ? Formatter(value) : fmt::format("{}{}", value, Postfix)); });
}
}
