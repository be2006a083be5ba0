#pragma once

#include "actions/bubbles_action_vo.h"
#include "grid/views/bubble_views_repository.h"
#include "round/inventory/grid_item_generator_analytics_model.h"
#include "round/score/score_calculation_config.h"

namespace velmora
{
// Tells how many points there are for what happens in a level.
class ScoreCalculator
{
public:
    using Scores = OrderedMap<GridItemId, int>;

    ScoreCalculator(const ScoreCalculationConfig& points, const BubbleViewsRepository& views,
                    const IGridItemGeneratorAnalyticsModel& generated)
        : _points(points)
        , _views(views)
        , _generated(generated)
    {
    }

    // What a shot does, item by item: call it while they still hang. An item counts once, for the first that happens to
    // it: a booster hits it, it pops, or it drops.
    void Calculate(const ActionList& actions, int shotsWithMatchCount, Scores& result);
    void CalculateBoostersActions(const ActionList& actions, Scores& result) const;
    void CalculatePopActions(const ActionList& actions, int shotsWithMatchCount, Scores& result) const;
    void CalculateFallingActions(const ActionList& actions, Scores& result) const;
    // What hangs when the level is won, cell by cell, under the id of the lowest item.
    void Calculate(const std::vector<BubbleViewsRepository::Cell>& storage, Scores& result) const;

    int Calculate(int shotsLeft) const { return shotsLeft * _points.ShotLeftPoints; }
    int CalculateBounce(int shotsWithBounceCount) const { return shotsWithBounceCount * _points.BouncePoints; }
    int CalculateLevelCompletePoints() const { return _points.LevelFinishedPoints; }
    int CalculateTimeLeftPoints(int seconds) const { return seconds * _points.TimeLeftPoints; }

private:
    using Types = OrderedMap<GridItemId, GridItemType>;
    // The items of the actions, as they are now.
    Types GetGridItems(const ActionList& actions) const;
    GridItemType TypeAfterShot(GridItemId id, GridItemType type) const;

    const ScoreCalculationConfig& _points;
    const BubbleViewsRepository& _views;
    const IGridItemGeneratorAnalyticsModel& _generated;
    Types _changedGridItemTypeMappings; // what the latest shot turns into something else
};
}
