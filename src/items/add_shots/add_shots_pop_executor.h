/*
 * Couples an item's pop to the level's move count: the executor accepts the types in
 * GridItemTypes::AddShots and gets their number of shots from the config.
 */
#pragma once

#include "actions/bubble_action_executor.h"
#include "grid/grid_item_types.h"
#include "grid/pop_effects/pop_effect_pool.h"
#include "grid/views/bubble_views_repository.h"
#include "level/session/bubble_level_model.h"
#include "shooting/i_bubble_shooter_view.h"

namespace velmora
{
struct AddShotsConfig
{
    static int GetShots(GridItemType addShotsType);
};

// Gives the player more shots. They count at once; the shooter shows them when the first has flown there.
class AddShotsPopExecutor : public IGridItemPopExecutor
{
public:
    // Keeps references to what it is given and owns none of it, so all five have to outlive the
    // executor and the tasks it has running.
    AddShotsPopExecutor(const BubbleViewsRepository& views, BubbleLevelModel& bubbleLevelModel,
                        const AddShotsConfig& addShotsConfig, PopEffectPool& popEffectPool,
                        const IBubbleShooterView& shooter)
        : _bubbleViewsRepository(views)
        , _bubbleLevelModel(bubbleLevelModel)
        , _addShotsConfig(addShotsConfig)
        , _popEffectPool(popEffectPool)
        , _shooter(shooter)
    {
    }
    bool IsSupportedType(GridItemType type) const override { return GridItemTypes::AddShots.Contains(type); }
    // Needs the view still in the repository under this id. The callback is called before the
    // first wait.
    Task<> ExecuteAsync(GridItemId id, ExecutionContext context,
                        std::function<void()> syncPartOfGridItemCompleted) override;

private:
    const BubbleViewsRepository& _bubbleViewsRepository;
    BubbleLevelModel& _bubbleLevelModel;
    const AddShotsConfig& _addShotsConfig;
    PopEffectPool& _popEffectPool;
    const IBubbleShooterView& _shooter;
};
}
