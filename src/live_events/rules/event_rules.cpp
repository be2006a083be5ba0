/*
 * Opens and closes the rules with an animation, where a second request for the same state does
 * nothing. The flag changes before the animation starts, so a call that comes in the middle
 * already sees what is wanted.
 */
#include "live_events/rules/event_rules.h"

namespace velmora
{
namespace
{
const RegisterComponent<EventRules> EventRulesRegistered;
}

void EventRules::Describe(Fields<EventRules>& fields)
{
    fields("content", &EventRules::_content)("appearEffect", &EventRules::_appearEffect);
    fields("disappearEffect", &EventRules::_disappearEffect);
    fields("closeButton", &EventRules::_closeButton)("okButton", &EventRules::_okButton);
}

void EventRules::Awake()
{
    _closeButton->Clicked.Add(this, &EventRules::OnCloseClicked);
    _okButton->Clicked.Add(this, &EventRules::OnCloseClicked);
}

Task<> EventRules::OpenAsync()
{
    if (std::exchange(_isOpened, true))
        co_return;
    _content->SetActive(true);
    co_await PlayInsteadAsync(*_appearEffect, *_disappearEffect);
}

Task<> EventRules::CloseAsync()
{
    if (!std::exchange(_isOpened, false))
        co_return;
    co_await PlayInsteadAsync(*_disappearEffect, *_appearEffect);
    // Reads the flag again: if the rules were reopened while the effect played, the content has to
    // stay.
    _content->SetActive(_isOpened);
}

// Some close them as they come, and open them as they go.
Task<> EventRules::PlayInsteadAsync(Effect& effect, Effect& other)
{
    if (other.IsPlaying())
        other.Complete();
    return effect.PlayAsync(Token());
}

void EventRules::TryForceClose()
{
    // Hides at once, without playing the disappearing effect.
    if (std::exchange(_isOpened, false))
        _content->SetActive(false);
}
}
