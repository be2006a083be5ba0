#pragma once

#include "actions/bubble_actions_analyzer.h"
#include "actions/matchers/bubble_matchers_execution_order.h"
#include "grid/i_bubble_level_vo.h"
#include "round/generate_rows/generate_rows_model.h"

namespace velmora
{
// After too many misses a row of what the grid has already comes in on top of it.
class GenerateRowsMatcher : public IBubbleMatcher
{
public:
    GenerateRowsMatcher(const GenerateRowsModel& model, const IBubbleLevelVo& level,
                        const BubbleActionsAnalyzerConfig& analyzer)
        : _model(model)
        , _level(level)
        , _lastOrder(analyzer.MaxAnalyzeOrder)
    {
    }
    int Order() const override { return BubbleMatchersExecutionOrder::GenerateRowsMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;

private:
    std::vector<AddGridItemPayload> GenerateRow(const BubblesGameFieldRepository& field) const;

    const GenerateRowsModel& _model;
    const IBubbleLevelVo& _level;
    int _lastOrder;
};
}
