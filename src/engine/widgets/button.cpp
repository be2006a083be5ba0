#include "engine/widgets/button.h"

namespace engine
{
namespace
{
const RegisterComponent<Button> ButtonRegistered;
}

void Button::Describe(Fields<Button>& fields)
{
    fields.Of<Control>();
}

void Button::Click()
{
    if (IsUsable())
        Tell(Object().Path(), Clicked);
}

void Button::OnPointerClick(const PointerEvent& event)
{
    if (event.button == PointerButton::Left)
        Click();
}
}
