#pragma once

#include "engine/base/math.h"
#include "engine/tasks/task.h"
#include "grid/views/i_bubble_view.h"
#include "shooting/aiming_mode.h"

#include <optional>

namespace velmora
{
// How a kind of bubble is shot: it flies to its target, becomes part of the grid and says so ("SnappedBubble").
class IShootBehaviour
{
public:
    virtual ~IShootBehaviour() = default;
    virtual bool IsBehaviourFor(GridItemType gridItemType) const = 0;
    virtual Task<> ShootAsync(Ref<IBubbleView> bubble, Vec2 touchPosition, std::optional<Vec2> preDefinedAimTarget,
                              AimingMode aimingMode, CancellationToken token) = 0;
};

// The one for whatever has none of its own.
class IDefaultShootBehaviour : public IShootBehaviour
{
};
}
