/*
 * Scores the bubbles that fall from the pop zone as if a shot had dropped them. Each batch is
 * wrapped in a fall action for ScoreCalculator, whose results gather in one map. The score gets
 * what the batch has added to that map, and the map later answers for single items.
 */
#pragma once

#include "round/lead_up/lead_up_pop_zone_controller.h"
#include "round/score/score_calculator.h"
#include "round/score/score_model.h"

namespace velmora
{
// Where a character is led up, bubbles that are left behind drop off the screen. They count like others that drop.
class LeadUpScoreController : public IInitializable
{
public:
    LeadUpScoreController(LeadUpPopZoneController& popZone, const ScoreCalculator& calculator, ScoreModel& score)
        : _popZone(popZone)
        , _calculator(calculator)
        , _score(score)
    {
    }
    void Initialize() override { _popZone.FallingBubbles.Add(this, &LeadUpScoreController::OnFallingBubbles); }

    int GetPointsForGridItemId(GridItemId gridItemId) const
    {
        auto* points = _scores.Find(gridItemId);
        return points ? *points : 0;
    }

private:
    void OnFallingBubbles(const std::vector<IBubbleView*>& views)
    {
        GridItemIdList ids;
        for (auto* view : views)
            ids.push_back(view->Id());
        // The calculator skips cells that already have an entry in _scores, so an item reported
        // twice isn't paid twice.
        _calculator.CalculateFallingActions({std::make_shared<FallBubbleActionVo>(GridItemIdList(), std::move(ids))},
                                            _scores);
        int sum = 0;
        for (auto& [id, points] : _scores)
            sum += points;
        // The sum is a running total over all batches: 100 after the first and 150 after the
        // second adds 100, then 50.
        _score.Add(sum - std::exchange(_added, sum));
    }

    LeadUpPopZoneController& _popZone;
    const ScoreCalculator& _calculator;
    ScoreModel& _score;
    ScoreCalculator::Scores _scores;
    int _added = 0;
};
}
