/*
 * Declares the matcher that turns lost support into fall actions, relying on a shared checker for
 * the search.
 */
#pragma once

#include "actions/bubble_matcher.h"
#include "actions/destroyable_bubbles_config.h"
#include "actions/matchers/bubble_matchers_execution_order.h"
#include "actions/matchers/falling_bubbles_checker.h"

namespace velmora
{
// What lost its hold falls.
class FallingBubblesMatcher : public IBubbleMatcher
{
public:
    FallingBubblesMatcher(const DestroyableBubblesConfig& destroyable, FallingBubblesChecker& checker)
        : _destroyable(destroyable)
        , _checker(checker)
    {
    }
    int Order() const override { return BubbleMatchersExecutionOrder::FallingBubblesMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;

private:
    const DestroyableBubblesConfig& _destroyable;
    // Not const, as a search refills the checker's map. Its result must be used up before the next
    // search.
    FallingBubblesChecker& _checker;
};
}
