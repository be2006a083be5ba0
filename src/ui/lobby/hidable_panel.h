#pragma once

#include "animation/effect.h"
#include "ui/lobby/i_lobby_hidable_ui.h"
#include "ui/panels/base_panel.h"

namespace velmora
{
// A panel of the lobby that comes and goes with two effects, or at once without them.
class HidablePanel : public BasePanel, public ILobbyHidableUIView
{
public:
    static void Describe(Fields<HidablePanel>& fields);

    Task<> AppearAsync(bool animate) override { return Show(true, animate); }
    Task<> DisappearAsync(bool animate) override { return Show(false, animate); }

private:
    Task<> Show(bool isShown, bool animate);

    Ref<Effect> _appearEffect;
    Ref<Effect> _disappearEffect;
    Ref<SceneObject> _content; // what is switched off; the panel's own object must stay to come back
};
}
