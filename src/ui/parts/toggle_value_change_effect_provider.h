#pragma once

#include "animation/effect.h"
#include "engine/widgets/toggle.h"

namespace velmora
{
// Lets the toggle on the same object be seen to change: one effect when it goes on, another when it goes off.
class ToggleValueChangeEffectProvider : public Component
{
public:
    static void Describe(Fields<ToggleValueChangeEffectProvider>& fields);

    void PlayEffect(bool isOn);
    Effect& SelectEffect(bool isOn) const { return isOn ? *_isOnEffect : *_isOffEffect; }

protected:
    void Awake() override;

private:
    Ref<Effect> _isOnEffect;
    Ref<Effect> _isOffEffect;
    bool _repeatEffectOnSameValueCallback = false;
    bool _previousValue = false;
};
}
