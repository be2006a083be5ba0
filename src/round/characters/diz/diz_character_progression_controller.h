/*
 * Joins the level's events and the running actions to the progression model. Its own state is a
 * single flag that lasts from a shot's actions to the end of its reactions; the rest is borrowed
 * by reference and must outlive it.
 */
#pragma once

#include "actions/bubble_actions_executor.h"
#include "actions/destroyable_bubbles_config.h"
#include "engine/events/message_dispatcher.h"
#include "grid/bubble_events.h"
#include "grid/views/bubble_views_repository.h"
#include "level/session/i_bubble_level_controller.h"
#include "round/characters/diz/diz_character_progression_grid_items_config.h"
#include "round/characters/diz/i_diz_character_progression_model.h"

namespace velmora
{
// Counts the player's matches for Diz. A bubble that only attaches breaks the row, unless its shot did something else
// that is of use.
class DizCharacterProgressionController : public IInitializable
{
public:
    DizCharacterProgressionController(IDizCharacterProgressionModel& model, IBubbleActionsExecutor& executor,
                                      IBubbleLevelController& levelController, const BubbleLevelVo& level,
                                      const DizCharacterProgressionGridItemsConfig& config,
                                      const DestroyableBubblesConfig& destroyable, const BubbleViewsRepository& views)
        : _model(model)
        , _executor(executor)
        , _levelController(levelController)
        , _level(level)
        , _config(config)
        , _destroyable(destroyable)
        , _bubbleViewsRepository(views)
    {
    }
    void Initialize() override;

private:
    // The level must have a Diz config, since it is dereferenced here. The model gets its own
    // copy.
    void OnLevelIntroduced() { _model.Init(*_level.DizCharacterProgressionConfig); }
    void OnActionExecutionStarting(const BubblesActionVo& action);
    void OnReactionsFinished(const Message& message);
    // Looks the items up among the views, so it has to be asked before the action takes them away.
    // An item without a view doesn't count.
    bool WillPopHelper(const BubblesActionVo& action) const;

    IDizCharacterProgressionModel& _model;
    IBubbleActionsExecutor& _executor;
    IBubbleLevelController& _levelController;
    const BubbleLevelVo& _level;
    const DizCharacterProgressionGridItemsConfig& _config;
    const DestroyableBubblesConfig& _destroyable;
    const BubbleViewsRepository& _bubbleViewsRepository;
    // One protecting action is enough. With a row of 2, a shot that attaches and also pops a
    // helper leaves it at 2; one that only attaches sets it to 0.
    bool _poppedAnyProgressKeepingBubble = false; // in this shot
};
}
