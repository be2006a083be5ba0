#pragma once

#include "engine/scene/ref.h"
#include "engine/tasks/cancellation.h"
#include "grid/views/i_bubble_view.h"

#include <vector>

namespace velmora
{
// Drops bubbles that have left the grid.
class IBubbleFallAnimation
{
public:
    virtual ~IBubbleFallAnimation() = default;

    Event<IBubbleView&> BubbleFell; // it is about to leave the screen
    // They begin to fall together. For all levels, so listeners have to remove themselves.
    static inline Event<const std::vector<Ref<IBubbleView>>&> FallingBubbles;

    // Returns at once. Bubbles that were destroyed meanwhile don't matter.
    virtual void PlayMany(std::vector<Ref<IBubbleView>> views, CancellationToken token) = 0;
};
}
