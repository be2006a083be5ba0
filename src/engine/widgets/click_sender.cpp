/*
 * Passes a click on its button, or the switching on of its toggle, to every component of the
 * target object that handles numbered clicks. It subscribes once, in `Awake`; a toggle goes before
 * a button.
 */
#include "engine/widgets/click_sender.h"

#include "engine/widgets/button.h"
#include "engine/widgets/toggle.h"

namespace engine
{
namespace
{
const RegisterComponent<ClickSender> ClickSenderRegistered;
}

void ClickSender::Describe(Fields<ClickSender>& fields)
{
    fields("to", &ClickSender::_to)("number", &ClickSender::_number);
}

void ClickSender::Awake()
{
    if (auto* toggle = Object().Get<Toggle>())
        toggle->ValueChanged.Add(this, &ClickSender::OnToggled);
    else
        Object().Require<Button>().Clicked.Add(this, &ClickSender::Send);
}

void ClickSender::OnToggled(bool isOn)
{
    // In a row of tabs, the one that goes off stays silent.
    if (isOn)
        Send();
}

void ClickSender::Send()
{
    if (!_to)
        return;
    for (auto components = _to->Components(); auto& component : components)
        if (auto* handler = dynamic_cast<INumberedClickHandler*>(component.get()))
            handler->OnClicked(_number);
}
}
