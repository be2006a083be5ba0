#include "engine/widgets/button.h"

#include "engine/tasks/time.h"

namespace engine
{
namespace
{
const RegisterComponent<Button> ButtonRegistered;
}

void Button::Describe(Fields<Button>& fields)
{
    fields.Of<Control>()("deafSeconds", &Button::_deafSeconds);
}

void Button::Click()
{
    if (IsUsable())
        Tell(Object().Path(), Clicked);
}

void Button::OnPointerClick(const PointerEvent& event)
{
    if (event.button == PointerButton::Left && Time::RealNow >= _shownAt + _deafSeconds)
        Click();
}

void Button::OnEnable()
{
    Control::OnEnable();
    _shownAt = Time::RealNow;
}
}
