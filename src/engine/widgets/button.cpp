/*
 * Reports left clicks through `Clicked`, unless the button is unusable or came up too recently.
 * `OnEnable` and `UncoverAll` set the times that this wait is counted from; the later one counts.
 */
#include "engine/widgets/button.h"

#include "engine/tasks/time.h"
#include "engine/widgets/pointer.h"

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

bool Button::IsDeaf() const
{
    return Time::Now < std::max(_shownAt, UncoveredAt) + _deafSeconds;
}

void Button::OnPointerClick(const PointerEvent& event)
{
    // With 2 deaf seconds and shown at 10, clicks count from 12 on, and only if their row began
    // after 11.5. With 0 the row doesn't matter.
    double seenFrom = std::max(_shownAt, UncoveredAt) + _deafSeconds * 3 / 4;
    bool isMeant = !IsDeaf() && (_deafSeconds == 0 || Pointer::RowBeganAt() > seenFrom);
    if (event.button == PointerButton::Left && isMeant)
        Click();
}

// In game time: a window's first frame may take long, and nobody sees it meanwhile.
void Button::OnEnable()
{
    Control::OnEnable();
    _shownAt = Time::Now;
}

void Button::UncoverAll()
{
    UncoveredAt = Time::Now;
}
}
