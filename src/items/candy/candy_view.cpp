/*
 * Plays the candy's effect and tells the caller when the colour may change. Effect and wait have
 * separate tokens: the returned task ends at the clip's colour event, while the effect may play on
 * after it.
 */
#include "items/candy/candy_view.h"

#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<CandyView> CandyViewRegistered;
}

void CandyView::Describe(Fields<CandyView>& fields)
{
    fields("actionEffect", &CandyView::_actionEffect)("animatorNotifier", &CandyView::_animatorNotifier);
    fields("colorChangedEvent", &CandyView::_colorChangedEvent);
}

Task<> CandyView::ActivateAsync(CancellationToken token, CancellationToken asyncExecutionCancellationToken)
{
    _actionEffect->Cancel(); // the last shot may have been a moment ago
    // Not awaited, because the caller waits only for the event below and not for the end of the
    // effect.
    Forget(WasCancelled(_actionEffect->PlayAsync(std::move(asyncExecutionCancellationToken))));
    return WaiForEventAsync(*_animatorNotifier, _colorChangedEvent, std::move(token));
}
}
