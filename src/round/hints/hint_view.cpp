/*
 * Names the two effects of a hint and ends the appearing one before the disappearing one plays.
 */
#include "round/hints/hint_view.h"

namespace velmora
{
void HintView::Describe(Fields<HintView>& fields)
{
    fields("appearEffect", &HintView::_appearEffect)("disappearEffect", &HintView::_disappearEffect);
}

Task<> HintView::PlayDisappearEffectAsync(CancellationToken token)
{
    _appearEffect->Complete();
    return _disappearEffect->PlayAsync(std::move(token));
}
}
