#pragma once

#include "animation/effect.h"
#include "engine/widgets/button.h"
#include "engine/widgets/label.h"
#include "ui/lobby/i_lobby_hidable_ui.h"
#include "ui/panels/base_panel.h"
#include "ui/parts/countdown.h"

namespace velmora
{
// The way into a feature, in one of the lobby's columns: its picture, how long it goes on, and a badge when there is
// something to see.
class EventIcon : public BasePanel, public ILobbyHidableUIView
{
public:
    static void Describe(Fields<EventIcon>& fields);

    engine::Button& Button() const { return *_button; }
    Countdown& TimeLeft() const { return *_timeLeft; }
    // Shown while it has a text.
    void SetBadge(std::string text);

    // The newer of two calls decides. Animated, they end with their effect.
    Task<> AppearAsync(bool animate) override;
    Task<> DisappearAsync(bool animate) override;

private:
    Ref<engine::Button> _button;
    Ref<Countdown> _timeLeft;
    Ref<SceneObject> _badge;
    Ref<Label> _badgeText;
    Ref<Effect> _appearEffect;
    Ref<Effect> _disappearEffect;
    bool _isShown = true;
};
}
