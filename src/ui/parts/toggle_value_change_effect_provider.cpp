#include "ui/parts/toggle_value_change_effect_provider.h"

namespace velmora
{
namespace
{
const RegisterComponent<ToggleValueChangeEffectProvider> ToggleValueChangeEffectProviderRegistered;
}

void ToggleValueChangeEffectProvider::Describe(Fields<ToggleValueChangeEffectProvider>& fields)
{
    fields("isOnEffect", &ToggleValueChangeEffectProvider::_isOnEffect);
    fields("isOffEffect", &ToggleValueChangeEffectProvider::_isOffEffect);
    fields("repeatEffectOnSameValueCallback", &ToggleValueChangeEffectProvider::_repeatEffectOnSameValueCallback);
}

void ToggleValueChangeEffectProvider::Awake()
{
    auto& toggle = Object().Require<Toggle>();
    toggle.ValueChanged.Add(this, &ToggleValueChangeEffectProvider::PlayEffect);
    // One that is on from the start will want to go off.
    if (toggle.IsOn())
        PlayEffect(true);
}

void ToggleValueChangeEffectProvider::PlayEffect(bool isOn)
{
    if (isOn == _previousValue && !_repeatEffectOnSameValueCallback)
        return;
    _previousValue = isOn;
    SelectEffect(!isOn).Cancel();
    SelectEffect(isOn).Play();
}
}
