/*
 * Lights up the shooter's bubbles while the swap hint is on screen and decides from the queue
 * whether a swap is worth hinting at. The glows made on appearing are kept in a list, which
 * disappearing empties again.
 */
#include "round/hints/swap_hint.h"

#include "grid/views/i_bubble_view.h"

#include <set>

namespace velmora
{
namespace
{
const RegisterComponent<BubbleGlow> BubbleGlowRegistered;
const RegisterComponent<SwapHintView> SwapHintViewRegistered;
}

void BubbleGlow::Init(Vec2 scale)
{
    Object().SetLocalScale(scale);
    Object().SetAsFirstSibling();
}

void SwapHintView::Describe(Fields<SwapHintView>& fields)
{
    fields.Of<HintView>()("glowEffect", &SwapHintView::_glowEffect);
}

Task<> SwapHintView::PlayAppearEffectAsync(CancellationToken token)
{
    for (auto& [id, bubble] : _shooter->BubbleViews())
    {
        // A place in the shooter can be without a bubble, and then gets no glow.
        if (!bubble)
            continue;
        auto& glow = _glowEffect.Create(bubble->Object().Parent());
        glow.Init(bubble->Object().LocalScale());
        _glowEffects.push_back(glow);
    }
    return HintView::PlayAppearEffectAsync(std::move(token));
}

Task<> SwapHintView::PlayDisappearEffectAsync(CancellationToken token)
{
    // The list is emptied before the glows go, so the next hint starts with none.
    for (auto& glow : std::exchange(_glowEffects, {}))
        if (glow)
            glow->Remove();
    return HintView::PlayDisappearEffectAsync(std::move(token));
}

bool SwapHintController::IsOfUse() const
{
    std::set<GridItemType> types;
    for (auto& slot : _queue.Items())
        if (slot)
            types.insert(slot->Type);
    // Red and blue make 2 types, so the hint is of use; red and red make 1, and a swap would
    // change nothing.
    return types.size() != 1;
}
}
