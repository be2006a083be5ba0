/*
 * Declares a rules panel whose two buttons both close it, through a CloseAsync that nobody waits
 * for.
 */
#pragma once

#include "animation/effect.h"
#include "engine/widgets/button.h"
#include "game.h"

namespace velmora
{
// How an event goes, explained over its popup: the template "EventRules".
class EventRules : public Component
{
public:
    static void Describe(Fields<EventRules>& fields);

    Task<> OpenAsync();
    Task<> CloseAsync();
    void TryForceClose();

protected:
    void Awake() override;

private:
    void OnCloseClicked() { Forget(CloseAsync()); }
    Task<> PlayInsteadAsync(Effect& effect, Effect& other);

    Ref<SceneObject> _content;
    Ref<Effect> _appearEffect;
    Ref<Effect> _disappearEffect;
    Ref<Button> _closeButton;
    Ref<Button> _okButton;
    // What is wanted, not what is seen: it is already false while the closing effect still plays.
    bool _isOpened = false;
};
}
