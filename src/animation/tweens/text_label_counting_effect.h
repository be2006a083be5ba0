#pragma once

#include "animation/tweens/base_tween_effect.h"
#include "engine/widgets/label.h"

namespace velmora
{
// A number on the screen counts up or down: coins, points, percents.
class TextLabelCountingEffect final : public BaseTweenEffect
{
public:
    static void Describe(Fields<TextLabelCountingEffect>& fields);

    long long From() const { return _from; }
    void SetFrom(long long from) { _from = from; }
    long long To() const { return _to; }
    void SetTo(long long to) { _to = to; }

    // Stands behind the number, unless a formatter writes the whole text.
    std::string Postfix;
    std::function<std::string(long long value)> Formatter;

protected:
    Tween Create() override;

private:
    Ref<Label> _textLabel;
    long long _from = 0;
    long long _to = 0;
};
}
