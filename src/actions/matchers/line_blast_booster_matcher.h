#pragma once

#include "actions/matchers/boosters_matcher.h"

namespace velmora
{
// The line blast pops what stands beside it in its row.
class LineBlastBoosterMatcher : public IBoosterMatcher
{
public:
    static constexpr int EffectRadius = 2;

    bool IsBoosterMatcherFor(GridItemType type) const override { return type == GridItemType::LineBlastBooster; }
    ActionList GetActions(const BubblesActionsAnalyzeContext& context, GridItemId gridItemId) override;
};
}
