/*
 * Counts the level as lost when the bubbles span more rows than the payload allows.
 */
#pragma once

#include "grid/views/bubble_views_repository.h"
#include "round/fail_conditions/level_fail_condition.h"

namespace velmora
{
// The grid has grown too long.
class RowsCountExceededLevelFailCondition : public ILevelFailCondition
{
public:
    RowsCountExceededLevelFailCondition(BubbleViewsRepository& views, const LevelFailConditionPayload& payload)
        : _views(views)
        , _rowsCount(payload.RowsCount)
    {
    }
    velmora::LevelFailConditionType LevelFailConditionType() const override
    {
        return velmora::LevelFailConditionType::RowsCountExceeded;
    }
    // Both end rows count, hence the 1: rows 2 to 11 make 10, which a limit of 10 allows and 9
    // does not.
    Task<bool> CheckAsync() override { return DoneTask(_rowsCount < _views.GetMaxGridY() - _views.GetMinGridY() + 1); }

private:
    BubbleViewsRepository& _views;
    int _rowsCount;
};
}
