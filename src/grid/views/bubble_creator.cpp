/*
 * Builds a bubble's view and, for all but the ceiling, readies its pop effect at the same time.
 * The effect waits inactive in the pool under the view's id, and the pool hears when the view is
 * destroyed. Subclasses change how the view is made through CreateView, while Create keeps the
 * pairing with the effect.
 */
#include "grid/views/bubble_creator.h"

namespace velmora
{
IBubbleView& BubbleCreator::Create(GridItemType type, std::optional<GridItemId> id)
{
    auto& view = CreateView(type, id);
    if (type != GridItemType::Ceiling)
    {
        auto& effect = _popEffectFactory.Create(type);
        effect.Object().SetActive(false);
        _popEffectPool.AddToPool(view.Id(), effect);
        view.Destroying.Add(&_popEffectPool, &PopEffectPool::OnDestroying);
    }
    return view;
}

BubbleView& BubbleCreator::CreateView(GridItemType type, std::optional<GridItemId> id)
{
    return _bubbleFactory.Create(type, id);
}

BubbleView& CustomBubbleCreator::CreateView(GridItemType type, std::optional<GridItemId> id)
{
    // Without a provider, or when it has no template for this type, the usual settings apply.
    if (auto settings = _customizedProvider ? _customizedProvider->TryGetCustomizedTemplate(type) : std::nullopt)
        return _bubbleFactory.Create(*settings, id);
    return BubbleCreator::CreateView(type, id);
}
}
