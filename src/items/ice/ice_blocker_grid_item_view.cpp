/*
 * Shows the ice of a cell and plays its effects as it appears, closes and breaks. Where half and
 * full ice share a cell, one view shows both and the other forwards its pops through Root. PopView
 * picks the effect by the bubble's type, and BreakLayer, exposed by name, hides one layer per
 * call.
 */
#include "items/ice/ice_blocker_grid_item_view.h"

#include "engine/tasks/waits.h"
#include "foundation/animators/animation_events_delegate.h"

#include <algorithm>

namespace velmora
{
namespace
{
const RegisterComponent<IceBlockerGridItemView> IceBlockerGridItemViewRegistered;
}

void IceBlockerGridItemView::Describe(Fields<IceBlockerGridItemView>& fields)
{
    fields("initHalfEffect", &IceBlockerGridItemView::_initHalfEffect);
    fields("initFullEffect", &IceBlockerGridItemView::_initFullEffect);
    fields("appearEffect", &IceBlockerGridItemView::_appearEffect);
    fields("closeEffect", &IceBlockerGridItemView::_closeEffect);
    fields("popEffect", &IceBlockerGridItemView::_popEffect);
    fields("disappearEffect", &IceBlockerGridItemView::_disappearEffect);
    fields("effectsObject", &IceBlockerGridItemView::_effectsObject);
    fields("layers", &IceBlockerGridItemView::_layers);
    fields.Call("BreakLayer", &IceBlockerGridItemView::BreakLayer);
}

void IceBlockerGridItemView::OnDestroy()
{
    if (_effectsObject)
        _effectsObject->Destroy();
}

Task<> IceBlockerGridItemView::InitAsync(Ref<Effect> effect)
{
    co_await effect->PlayAsync(Token());
    Initialized = true;
}

Task<> IceBlockerGridItemView::AppearAsync(CancellationToken token)
{
    // Set before the effect has played, unlike in InitAsync, which waits for its effect first.
    Initialized = true;
    return PlayOrWait(_appearEffect, std::move(token));
}

// A layer that still breaks goes first: else the new one would break in its place.
Task<> IceBlockerGridItemView::CloseAsync(CancellationToken token)
{
    if (_popEffect->IsPlaying())
        co_await PopAsync(token);
    // The cancel may have come during the wait above, and the close effect must not start then.
    token.ThrowIfCancelled();
    co_await PlayOrWait(_closeEffect, token);
}

Task<> IceBlockerGridItemView::PlayOrWait(Ref<Effect> effect, CancellationToken token)
{
    if (!effect->IsPlaying())
        return effect->PlayAsync(std::move(token));
    // An effect that already plays isn't started again; the wait is over when it stops or is
    // destroyed.
    return WaitForMomentAsync([effect] { return !effect || !effect->IsPlaying(); }, std::move(token));
}

Task<> IceBlockerGridItemView::PopView(Ref<IBubbleView> bubbleView, bool isPopAll)
{
    if (Root)
    {
        Object().SetActive(false);
        // The bubble passed on is still the one that pops, so its type and token decide what the
        // root plays.
        co_return co_await Root->PopView(bubbleView, isPopAll);
    }
    // Brought to its end first, so that appearing and popping don't run into each other.
    if (_appearEffect->IsPlaying())
        _appearEffect->Complete();
    auto token = bubbleView->Object().Token();
    // For full ice isPopAll chooses between disappearing and a single pop; for half ice it makes
    // no difference.
    if (bubbleView->Type() == GridItemType::IceFull)
        co_await (isPopAll ? DisappearAsync(token) : PopAsync(token));
    else if (bubbleView->Type() == GridItemType::IceHalf)
    {
        co_await PopAsync(token);
        if (_effectsObject)
            _effectsObject->Destroy();
    }
}

void IceBlockerGridItemView::BreakLayer()
{
    // Takes the first layer still shown: of three with the first one off, the second goes next.
    // Empty entries are passed over, and with none left nothing happens.
    auto layer = std::ranges::find_if(_layers, [](auto& layer) { return layer && layer->IsActiveSelf(); });
    if (layer != _layers.end())
        (*layer)->SetActive(false);
}
}
