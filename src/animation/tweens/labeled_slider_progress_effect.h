#pragma once

#include "animation/tweens/base_tween_effect.h"
#include "engine/widgets/label.h"
#include "engine/widgets/slider.h"

namespace velmora
{
// A progress bar fills up while its text tells how far it is.
class LabeledSliderProgressEffect final : public BaseTweenEffect
{
public:
    using Format = std::function<std::string(float current, float maximum)>;
    static void Describe(Fields<LabeledSliderProgressEffect>& fields);

    // The current value alone; used where there is no formatter.
    static const Format DefaultFormatter;

    void Init(Format formatter, float currentValue, float minValue, float maxValue);
    const Ref<engine::Label>& Label() const { return _label; }
    const Format& Formatter() const { return _formatter; }
    void SetFormatter(Format formatter) { _formatter = std::move(formatter); }

    // Both are kept within the bar's range.
    float From() const { return _from; }
    void SetFrom(float from) { _from = std::clamp(from, Min(), Max()); }
    float To() const { return _to; }
    void SetTo(float to) { _to = std::clamp(to, Min(), Max()); }
    float Min() const { return _slider->Min(); }
    float Max() const { return _slider->Max(); }

protected:
    Tween Create() override;

private:
    void Show(float value);

    Ref<Slider> _slider;
    Ref<engine::Label> _label;
    float _from = 0;
    float _to = 0;
    Format _formatter;
};
}
