/*
 * Ends a shot at the moment it is fired. The bubble is put at its target, entered in the
 * repository under the cell there, and announced by the SnappedBubble message, from which the rest
 * of the shot follows.
 */
#pragma once

#include "engine/scene/scene_object.h"
#include "grid/bubble_dynamic_utils.h"
#include "grid/bubble_events.h"
#include "grid/bubble_level.h"
#include "grid/scene_names.h"
#include "grid/views/bubble_views_repository.h"
#include "shooting/behaviours/i_shoot_behaviour.h"

#include <stdexcept>

namespace velmora::BubbleSimulator
{
// A shot is where it was aimed, at once.
class ShootBehaviour : public IDefaultShootBehaviour
{
public:
    ShootBehaviour(BubbleViewsRepository& views, BubbleLevel& level, const IBubbleDynamicUtils& positions)
        : _views(views)
        , _level(level)
        , _positions(positions)
    {
    }

    bool IsBehaviourFor(GridItemType) const override { return true; }
    Task<> ShootAsync(Ref<IBubbleView> bubble, Vec2, std::optional<Vec2> target, AimingMode, CancellationToken) override
    {
        // No flight takes place that could run into a cell, so the target is the only thing that
        // tells where the bubble ends.
        if (!target)
            throw std::invalid_argument("A simulated shot needs a target");
        auto& object = bubble->Object();
        auto cell = _positions.GridFromWorldPosition(*target);
        // The parent comes first and the world position after it, so that the container's own
        // offset doesn't shift the bubble.
        object.SetParent(&_level.BubbleContainer());
        object.SetPosition(*target);
        object.SetLayer(Layers::BubbleGame);
        // Entered before the message goes out, so that its listeners find the bubble in its cell.
        _views.Add(*bubble, cell);
        Tell("A shot has found its cell",
             [&]
             {
                 MessageDispatcher::SendMessageData(BubbleEvents::SnappedBubble,
                                                    SnappedBubbleMessagePayload{bubble->Id(), cell, bubble->Type()});
             });
        return DoneTask();
    }

private:
    BubbleViewsRepository& _views;
    BubbleLevel& _level;
    const IBubbleDynamicUtils& _positions;
};
}
