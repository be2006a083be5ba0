#pragma once

#include "actions/destroyable_bubbles_config.h"
#include "foundation/values/reactive_property.h"

#include <algorithm>

namespace velmora
{
// So many more shots may miss before the ceiling brings a new row.
class GenerateRowsModel
{
public:
    ReactiveProperty<int> MissedMatchesCountLeft;

    bool IsRowDue() const { return MissedMatchesCountLeft.Value() < 1; }
    // A shot that destroys anything is no miss. The rule, the ceiling and the count must agree about that.
    static bool IsMiss(const ActionList& actions)
    {
        return std::ranges::none_of(actions, [](auto& action)
                                    { return DestroyableBubblesConfig().IsDestroyable(action->ActionType); });
    }
};
}
