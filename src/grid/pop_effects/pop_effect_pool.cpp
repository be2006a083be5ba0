/*
 * Keeps prepared effects by item id. Taking one removes it from the map, so no effect is handed
 * out twice, and Take falls back on the factory.
 */
#include "grid/pop_effects/pop_effect_pool.h"

#include <fmt/format.h>

#include <stdexcept>

namespace velmora
{
PopEffect& PopEffectPool::Take(const IBubbleView& view)
{
    auto effect = TryPopFromPool(view.Id());
    if (!effect)
        effect = _factory.Create(view.Type());
    effect->Object().SetPosition(view.Object().Position());
    // PlayAsync needs an active object, so this comes before the caller gets the effect.
    effect->Object().SetActive(true);
    return *effect;
}

void PopEffectPool::AddToPool(GridItemId id, PopEffect& effect)
{
    // try_emplace leaves an existing entry untouched and reports it.
    if (!_effects.try_emplace(id, effect).second)
        throw std::invalid_argument("Item " + ToString(id) + " has a pop effect already");
}

Ref<PopEffect> PopEffectPool::TryPopFromPool(GridItemId id)
{
    auto effect = _effects.extract(id);
    return effect ? effect.mapped() : nullptr;
}

PopEffect& PopEffectPool::PopFromPool(GridItemId id)
{
    if (auto effect = TryPopFromPool(id))
        return *effect;
    throw std::runtime_error(fmt::format("There no pop effect for GridItemId:{}", ToString(id)));
}

void PopEffectPool::Discard(GridItemId id)
{
    if (auto effect = TryPopFromPool(id))
        effect->Object().Destroy();
}

void PopEffectPool::ReplaceWithNew(GridItemId existingId, GridItemId newId)
{
    // Has to come first, or AddToPool would throw over the old entry. If newId has no effect,
    // existingId is left without one until Take makes it.
    Discard(existingId);
    if (auto effect = TryPopFromPool(newId))
        AddToPool(existingId, *effect);
}
}
