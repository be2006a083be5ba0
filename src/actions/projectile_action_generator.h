#pragma once

#include "actions/bubbles_action_vo.h"

namespace velmora
{
class BubblesActionsAnalyzeContext;

// Decides what a projectile does to the item it hits. `triggered` is who shot.
class IProjectileActionGenerator
{
public:
    virtual ~IProjectileActionGenerator() = default;
    virtual ActionList GenerateActions(GridItemId hit, BubblesActionsAnalyzeContext& context,
                                       const GridItemIdList& triggered) = 0;
};
}
