/*
 * Declares the executor that turns lists of actions into changes of the grid without animation.
 * Bubbles already there are reached through the views repository, new ones come from the spawner,
 * and shots gained go to the level's model. All of these are held by reference or pointer and must
 * outlive the executor.
 */
#pragma once

#include "actions/bubble_actions_executor.h"
#include "actions/destroyable_bubbles_config.h"
#include "grid/bubble_dynamic_utils.h"
#include "grid/views/bubble_creator.h"
#include "grid/views/bubble_spawner.h"
#include "items/add_shots/add_shots_pop_executor.h"
#include "level/characters/level_character_model.h"
#include "level/lead_up/i_lead_up_controller.h"
#include "round/characters/diz/i_diz_character_progression_model.h"

namespace velmora::BubbleSimulator
{
// Does to the grid at once what the game takes its time to show.
class BubbleActionsExecutor : public IBubbleActionsExecutor
{
public:
    // The lead-up controller and the progress of Diz may be null, and are tested before each use.
    // Characters may be an empty collection.
    BubbleActionsExecutor(BubbleViewsRepository& views, const IBubbleDynamicUtils& positions, BubbleSpawner& spawner,
                          BubbleLevelModel& level, ILeadUpController* leadUp, All<LevelCharacterModel> characters,
                          IDizCharacterProgressionModel* diz)
        : _views(views)
        , _positions(positions)
        , _spawner(spawner)
        , _level(level)
        , _leadUp(leadUp)
        , _characters(std::move(characters))
        , _diz(diz)
    {
    }

    // Is over when it returns, unless somebody is led up by it.
    Task<> ExecuteAsync(ActionList actions, CancellationToken token, CancellationToken asyncToken) override;

private:
    // The five steps share one signature because ExecuteAsync calls them through member pointers.
    // Each must put up with actions that aren't meant for it.
    void Change(const BubblesActionVo& action);
    void Remove(const BubblesActionVo& action);
    void Relocate(const BubblesActionVo& action);
    void Add(const BubblesActionVo& action);
    void Throw(const BubblesActionVo& action);
    // Gives what a popped bubble brings; Remove leaves it out for those that fall.
    void Use(GridItemType type);
    Task<> FrostAsync();
    void ChangeType(const GridItemIdList& ids, const std::vector<GridItemType>& types);
    // The cells set the length, so each needs an id at the same index.
    void Move(const GridItemIdList& ids, const std::vector<Vec2Int>& cells);

    BubbleViewsRepository& _views;
    const IBubbleDynamicUtils& _positions;
    BubbleSpawner& _spawner;
    BubbleLevelModel& _level;
    ILeadUpController* _leadUp; // only in levels with that goal
    All<LevelCharacterModel> _characters;
    IDizCharacterProgressionModel* _diz; // where he is at work
    DestroyableBubblesConfig _destroyable;
};
}
