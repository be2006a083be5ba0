#pragma once

#include "grid/pop_effects/pop_effect_factory.h"
#include "grid/views/i_bubble_view.h"

#include <unordered_map>

namespace velmora
{
// The pop effects that lie ready, one for each item: making them while a group pops would take too long.
class PopEffectPool
{
public:
    explicit PopEffectPool(const PopEffectFactory& factory)
        : _factory(factory)
    {
    }

    // For whoever pops an item: its effect, or a new one when it has none any more, shown in the item's place. The
    // caller plays it.
    PopEffect& Take(const IBubbleView& view);

    void AddToPool(GridItemId id, PopEffect& effect);
    // The effect is the caller's. It is an error when there is none.
    PopEffect& PopFromPool(GridItemId id);
    // Nothing when there is none, or it was destroyed meanwhile.
    Ref<PopEffect> TryPopFromPool(GridItemId id);
    // For an item that doesn't look any more as it did when its effect was made.
    void Discard(GridItemId id);
    // For an item that is shown anew as another one and keeps its id: it takes over the other's effect.
    void ReplaceWithNew(GridItemId existingId, GridItemId newId);
    // Who falls needs none.
    void OnDestroying(IBubbleView& view) { Discard(view.Id()); }

private:
    const PopEffectFactory& _factory;
    std::unordered_map<GridItemId, Ref<PopEffect>> _effects;
};
}
