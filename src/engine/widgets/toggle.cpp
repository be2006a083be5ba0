/*
 * Switches a toggle on or off, shows the matching look and keeps the toggles of a group exclusive.
 * Toggles are in their group's list only between enabling and disabling, and one that joins while
 * on switches the others off. Changes pass through Set, which refuses to switch off the last one
 * on in a group that needs one.
 */
#include "engine/widgets/toggle.h"

namespace engine
{
namespace
{
const RegisterComponent<Toggle> ToggleRegistered;
const RegisterComponent<ToggleGroup> ToggleGroupRegistered;
}

void Toggle::Describe(Fields<Toggle>& fields)
{
    fields.Of<Control>();
    fields("isOn", &Toggle::_isOn)("group", &Toggle::_group);
    fields("onLook", &Toggle::_onLook)("offLook", &Toggle::_offLook);
}

void ToggleGroup::Describe(Fields<ToggleGroup>& fields)
{
    fields("allowsNone", &ToggleGroup::_allowsNone);
}

void Toggle::OnEnable()
{
    Join();
}

void Toggle::OnDisable()
{
    Control::OnDisable();
    Leave();
}

void Toggle::SetGroup(ToggleGroup* group)
{
    // Leave works on the current group, so it has to run before _group changes.
    Leave();
    _group = group;
    if (IsWorking())
        Join();
}

void Toggle::Join()
{
    if (!_group)
        return;
    _group->_toggles.push_back(this);
    if (_isOn)
        SwitchOthersOff(true);
}

void Toggle::Leave()
{
    if (_group)
        std::erase(_group->_toggles, this);
}

void Toggle::SwitchOthersOff(bool raisesEvent)
{
    // Looks and listeners may enable or disable toggles and so change the group's list; the loop
    // walks a copy.
    for (auto toggles = _group->_toggles; Toggle * other : toggles)
        if (other != this)
            other->Set(false, raisesEvent);
}

// Whether it has to stay on, because a group needs one.
bool Toggle::IsHeldOn() const
{
    if (!_group || !IsWorking() || _group->_allowsNone)
        return false;
    return std::ranges::none_of(_group->_toggles, [this](Toggle* one) { return one != this && one->_isOn; });
}

void Toggle::Set(bool isOn, bool raisesEvent)
{
    if (isOn == _isOn || (!isOn && IsHeldOn()))
        return;
    // Set before the others are switched off, as IsHeldOn looks for another one that is on. When B
    // goes on while A is, A finds B on and gives way; A's event comes before B's.
    _isOn = isOn;
    Show();
    if (isOn && _group && IsWorking())
        SwitchOthersOff(raisesEvent);
    if (raisesEvent)
        Tell(Object().Path(), ValueChanged, isOn);
}

void Toggle::Show()
{
    if (_onLook)
        _onLook->SetActive(_isOn);
    if (_offLook)
        _offLook->SetActive(!_isOn);
}

void Toggle::OnPointerClick(const PointerEvent& event)
{
    if (event.button == PointerButton::Left && IsUsable())
        SetOn(!_isOn);
}
}
