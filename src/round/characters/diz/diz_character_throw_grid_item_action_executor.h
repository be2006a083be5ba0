/*
 * Turns the throw that the matcher planned into views. The action brings the ids to replace, the
 * new items and their cells; the spawner, the pop effects and Diz's view do the visible work.
 */
#pragma once

#include "actions/bubble_action_executor.h"
#include "engine/container/container.h"
#include "grid/pop_effects/pop_effect_pool.h"
#include "grid/views/bubble_spawner.h"
#include "grid/views/bubble_views_repository.h"
#include "level/characters/level_character_model.h"
#include "round/characters/diz/diz_character_throw_grid_item_action_vo.h"
#include "round/characters/diz/i_diz_character_progression_model.h"
#include "round/characters/diz/i_diz_character_view.h"

namespace velmora
{
// What Diz throws flies to its places, and the bubbles there pop.
class DizCharacterThrowGridItemActionExecutor : public IBubbleActionExecutor
{
public:
    DizCharacterThrowGridItemActionExecutor(const BubbleViewsRepository& views, IDizCharacterProgressionModel& model,
                                            WithId<Lazy<ICharacterView>, CharacterId::Diz> view, BubbleSpawner& spawner,
                                            PopEffectPool& popEffectPool)
        : _bubbleViewsRepository(views)
        , _model(model)
        , _view(std::move(view.value))
        , _spawner(spawner)
        , _popEffectPool(popEffectPool)
    {
    }
    BubbleActionType ActionType() const override { return BubbleActionType::DizCharacterThrowGridItemType; }
    int Order() const override { return 0; }
    // The action must be a DizCharacterThrowGridItemActionVo, as it is cast to one. The task
    // covers the flights, but not the pop effects or the consuming of the row, which run on by
    // themselves.
    Task<> ExecuteAsync(std::shared_ptr<BubblesActionVo> action, ExecutionContext context) override;

private:
    // Not a coroutine: the new bubbles are spawned during the call, and the returned task stands
    // for the flights alone.
    Task<> ThrowAsync(std::shared_ptr<DizCharacterThrowGridItemActionVo> action, CancellationToken token);

    const BubbleViewsRepository& _bubbleViewsRepository;
    // Not const, because a throw uses up the row of matches.
    IDizCharacterProgressionModel& _model;
    Lazy<ICharacterView> _view;
    BubbleSpawner& _spawner;
    PopEffectPool& _popEffectPool;
};
}
