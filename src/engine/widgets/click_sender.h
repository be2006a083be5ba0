#pragma once

#include "engine/scene/component_type.h"

namespace engine
{
// Who hears which of several buttons or tabs was used.
class INumberedClickHandler
{
public:
    virtual ~INumberedClickHandler() = default;
    virtual void OnClicked(int number) = 0;
};

// Beside a button or a toggle: tells another object that it was clicked or switched on. So a template alone binds a row
// of tabs to the view that holds them:
//
//     {"template": "Tab", "name": "Areas", "ClickSender": {"to": "/", "number": 2}}
class ClickSender : public Component
{
public:
    static void Describe(Fields<ClickSender>& fields);

protected:
    void Awake() override;

private:
    void OnToggled(bool isOn);
    void Send();

    Ref<SceneObject> _to; // whose components hear it
    int _number = 0;
};
}
