#pragma once

#include "engine/widgets/control.h"

#include <vector>

namespace engine
{
class ToggleGroup;

// A switch: on or off. Setting another value from code raises the event like a click does.
class Toggle : public Control, public IPointerClickHandler
{
public:
    static void Describe(Fields<Toggle>& fields);

    Event<bool> ValueChanged;

    bool IsOn() const { return _isOn; }
    void SetOn(bool isOn) { Set(isOn, true); }
    void SetOnSilently(bool isOn) { Set(isOn, false); }

    ToggleGroup* Group() const { return _group.Get(); }
    void SetGroup(ToggleGroup* group);

    void OnPointerClick(const PointerEvent& event) override;

protected:
    void Awake() override { Show(); }
    void OnEnable() override;
    void OnDisable() override;

private:
    void Set(bool isOn, bool raisesEvent);
    void Show();
    void Join();
    void Leave();
    void SwitchOthersOff(bool raisesEvent);
    bool IsHeldOn() const;

    bool _isOn = false;
    Ref<ToggleGroup> _group;
    Ref<SceneObject> _onLook;  // shown while it is on
    Ref<SceneObject> _offLook; // shown while it is off
};

// Keeps one of its toggles on: switching one on switches the others off.
class ToggleGroup : public Component
{
public:
    static void Describe(Fields<ToggleGroup>& fields);

    // Those that are shown now, in the order in which they joined.
    const std::vector<Toggle*>& Toggles() const { return _toggles; }

private:
    friend class Toggle;
    std::vector<Toggle*> _toggles;
    bool _allowsNone = false; // the last one may be switched off
};
}
