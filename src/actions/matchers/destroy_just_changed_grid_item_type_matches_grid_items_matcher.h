/*
 * Follows up type changes of the previous run with a same-colour match. The config decides which
 * items qualify, and the injected same-colour matcher turns them into actions.
 */
#pragma once

#include "actions/bubble_matcher.h"
#include "actions/matchers/bubble_matchers_execution_order.h"
#include "actions/matchers/same_color_bubbles_matcher.h"

namespace velmora
{
struct DestroyJustChangedGridItemTypeMatchesGridItemsConfig
{
    // Compared with the type before the change, not with the colour taken.
    GridItemTypeSet Types{GridItemType::Clone};
    // One such layer anywhere in the item's cell, as it was before the change, rules the item out:
    // a clone under poison starts no match.
    GridItemTypeSet RestrictedTypes{GridItemType::Poisoned};
    bool Match(GridItemType type) const { return Types.Contains(type); }
    bool AllowToMatch(GridItemType type) const { return !RestrictedTypes.Contains(type); }
};

// A clone that has just taken a colour pops if it completes a group of it.
class DestroyJustChangedGridItemTypeMatchesGridItemsMatcher : public IBubbleMatcher
{
public:
    DestroyJustChangedGridItemTypeMatchesGridItemsMatcher(
        const DestroyJustChangedGridItemTypeMatchesGridItemsConfig& config, const ISameColorBubblesMatcher& sameColor)
        : _config(config)
        , _sameColor(sameColor)
    {
    }
    int Order() const override
    {
        return BubbleMatchersExecutionOrder::DestroyJustChangedGridItemTypeMatchesGridItemsMatcher;
    }
    void Match(BubblesActionsAnalyzeContext& context) override;

private:
    const DestroyJustChangedGridItemTypeMatchesGridItemsConfig& _config;
    const ISameColorBubblesMatcher& _sameColor;
};
}
