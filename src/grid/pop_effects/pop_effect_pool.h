#pragma once

#include "grid/pop_effects/pop_effect.h"

#include <unordered_map>

namespace velmora
{
// The pop effects that lie ready, one for each item: making them while a group pops would take too long.
class PopEffectPool
{
public:
    void AddToPool(GridItemId id, PopEffect& effect);
    // The effect is the caller's. It is an error when there is none.
    PopEffect& PopFromPool(GridItemId id);
    // Nothing when there is none, or it was destroyed meanwhile.
    Ref<PopEffect> TryPopFromPool(GridItemId id);
    // For an item that is shown anew as another one and keeps its id: it takes over the other's effect.
    void ReplaceWithNew(GridItemId existingId, GridItemId newId);

private:
    std::unordered_map<GridItemId, Ref<PopEffect>> _effects;
};
}
