/*
 * Declares the two ways in which a level fills the same runtime model: by popping bubbles of one
 * colour, or by falling bubbles and spare shots. Each is inert until Initialize subscribes it to
 * the level's events. They keep references, so the models and controllers they are given must
 * outlive them.
 */
#pragma once

#include "collection/level/collection_event_runtime_model.h"
#include "grid/views/i_bubble_fall_animation.h"
#include "level/session/bubble_level_model.h"
#include "level/session/i_bubble_level_controller.h"
#include "level/session/i_bubble_pop_controller.h"

#include <set>

namespace velmora
{
// Counts the bubbles of the event's colour that pop.
class CollectionEventBubbleDestroyController : public IInitializable
{
public:
    // TypeOf runs in the initializer list, so an event type without a colour throws here and no
    // controller comes into being.
    CollectionEventBubbleDestroyController(IBubblePopController& pops, IBubbleLevelController& level,
                                           const CollectionEventTypeContainer& type,
                                           CollectionEventRuntimeModel& collected)
        : _pops(pops)
        , _level(level)
        , _counted(TypeOf(type.CollectionEventType()))
        , _collected(collected)
    {
    }
    void Initialize() override;

private:
    static GridItemType TypeOf(CollectionEventType type);
    void OnBubblePopped(IBubbleView& view, bool isForced);

    IBubblePopController& _pops;
    IBubbleLevelController& _level;
    // Fixed at construction; a later change of the event type doesn't reach it.
    GridItemType _counted;
    CollectionEventRuntimeModel& _collected;
};

// Counts whatever falls, and the shots that are left when the level is won.
class CollectionEventBubbleFallController : public IInitializable
{
public:
    CollectionEventBubbleFallController(CollectionEventRuntimeModel& collected, IBubbleLevelController& level,
                                        const BubbleLevelModel& levelModel)
        : _collected(collected)
        , _level(level)
        , _levelModel(levelModel)
    {
    }
    void Initialize() override;

private:
    void OnFalling(const std::vector<Ref<IBubbleView>>& views);
    // Goes past Collect, so BubbleTriggered isn't raised for shots and no bubble is needed to
    // stand for them.
    void OnLevelSucceeding() { _collected.AddAsCollected(_levelModel.ShotsLeft()); }
    void OnLevelFailed() { _collected.ResetCollected(); }

    CollectionEventRuntimeModel& _collected;
    IBubbleLevelController& _level;
    const BubbleLevelModel& _levelModel;
    std::set<GridItemId> _seen; // one that is caught may fall again
};
}
