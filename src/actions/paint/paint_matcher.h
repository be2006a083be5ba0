#pragma once

#include "actions/bubble_matcher.h"
#include "actions/matchers/bubble_matchers_execution_order.h"
#include "actions/paint/paint_available_colors_model.h"
#include "grid/bubbles_game_field_repository.h"

namespace velmora
{
// Paint that a shot touches splashes: everything near it takes its colour.
class PaintMatcher : public IBubbleMatcher
{
public:
    explicit PaintMatcher(const PaintAvailableColorsModel& colors)
        : _colors(colors)
    {
    }
    int Order() const override { return BubbleMatchersExecutionOrder::PaintMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;

    // The paint that the shot touches. Boosters set off none.
    GridItemIdList GetTriggeredPaintGridItemIds(const BubblesActionsAnalyzeContext& context) const;

private:
    const PaintAvailableColorsModel& _colors;
};
}
