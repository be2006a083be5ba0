#pragma once

#include "engine/container/container.h"
#include "shooting/behaviours/i_shoot_behaviour.h"

namespace velmora
{
// Knows how each kind of bubble is shot.
class ShootBehaviourProvider
{
public:
    ShootBehaviourProvider(All<IShootBehaviour> behaviours, IDefaultShootBehaviour& defaultBehaviour)
        : _behaviours(std::move(behaviours))
        , _default(defaultBehaviour)
    {
    }

    IShootBehaviour& GetProvider(GridItemType gridItemType) const;

private:
    All<IShootBehaviour> _behaviours;
    IDefaultShootBehaviour& _default;
};
}
