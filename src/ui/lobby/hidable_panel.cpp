/*
 * Shows or hides a panel by playing one of two effects, after stopping the opposite one.
 */
#include "ui/lobby/hidable_panel.h"

#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<HidablePanel> HidablePanelRegistered;
}

void HidablePanel::Describe(Fields<HidablePanel>& fields)
{
    fields.Of<BasePanel>();
    fields("appearEffect", &HidablePanel::_appearEffect)("disappearEffect", &HidablePanel::_disappearEffect);
    fields("content", &HidablePanel::_content);
}

Task<> HidablePanel::Show(bool isShown, bool animate)
{
    auto token = Token();
    auto content = _content;
    // Switched on before the effect starts, so that there is something to see.
    if (isShown && content)
        content->SetActive(true);
    auto effect = isShown ? _appearEffect : _disappearEffect;
    if (!effect)
        co_return;
    // The newer of two calls decides.
    (isShown ? _disappearEffect : _appearEffect)->Cancel();
    // A repeated call in the same direction joins the running effect instead of starting it again.
    if (animate && effect->IsPlaying())
        co_await WaitUntil([effect] { return !effect || !effect->IsPlaying(); }, token);
    else if (animate)
        co_await effect->PlayAsync(token);
    else
    {
        // Without animation the effect is started and completed within the same call, with no wait
        // between.
        if (!effect->IsPlaying())
            effect->Play();
        effect->Complete();
    }
}
}
