#include "ui/parts/event_icon.h"

namespace velmora
{
namespace
{
const RegisterComponent<EventIcon> EventIconRegistered;
}

void EventIcon::Describe(Fields<EventIcon>& fields)
{
    fields.Of<BasePanel>();
    fields("button", &EventIcon::_button)("timeLeft", &EventIcon::_timeLeft);
    fields("badge", &EventIcon::_badge)("badgeText", &EventIcon::_badgeText);
    fields("appearEffect", &EventIcon::_appearEffect)("disappearEffect", &EventIcon::_disappearEffect);
}

void EventIcon::SetBadge(std::string text)
{
    _badge->SetActive(!text.empty());
    _badgeText->SetText(std::move(text));
}

Task<> EventIcon::AppearAsync(bool animate)
{
    _isShown = true;
    Object().SetActive(true);
    _disappearEffect->Complete();
    auto appearing = _appearEffect->PlayAsync(Token());
    if (!animate)
        _appearEffect->Complete();
    return appearing;
}

Task<> EventIcon::DisappearAsync(bool animate)
{
    _isShown = false;
    if (animate && Object().IsActive())
    {
        _appearEffect->Complete();
        co_await _disappearEffect->PlayAsync(Token());
    }
    if (!_isShown)
        Object().SetActive(false);
}
}
