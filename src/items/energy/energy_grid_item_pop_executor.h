#pragma once

#include "actions/bubble_action_executor.h"
#include "engine/container/container.h"
#include "grid/bubble_level.h"
#include "grid/grid_item_types.h"
#include "grid/pop_effects/pop_effect_pool.h"
#include "grid/views/bubble_views_repository.h"
#include "level/characters/i_vodid_character_view.h"
#include "level/characters/level_character_model.h"

namespace velmora
{
// An energy bubble bursts, and a power ball flies at each cell that it shoots at. Vodid throws them; where she isn't,
// they fly out of the bubble itself.
class EnergyGridItemPopExecutor : public IGridItemPopExecutor
{
public:
    EnergyGridItemPopExecutor(const BubbleViewsRepository& views, const IBubbleDynamicUtils& positions,
                              const BubbleLevel& level, PopEffectPool& popEffectPool,
                              WithId<Lazy<ICharacterView>, CharacterId::Vodid> vodid)
        : _bubbleViewsRepository(views)
        , _positions(positions)
        , _level(level)
        , _popEffectPool(popEffectPool)
        , _vodid(std::move(vodid.value))
    {
    }
    bool IsSupportedType(GridItemType type) const override { return GridItemTypes::EnergyBubbles.Contains(type); }
    Task<> ExecuteAsync(GridItemId id, ExecutionContext context,
                        std::function<void()> syncPartOfGridItemCompleted) override;

private:
    Task<> ThrowAsync(ExecutionContext context, GridItemId bubble, Vec2 from, Vec2Int target);

    const BubbleViewsRepository& _bubbleViewsRepository;
    const IBubbleDynamicUtils& _positions;
    const BubbleLevel& _level;
    PopEffectPool& _popEffectPool;
    Lazy<ICharacterView> _vodid;
};
}
