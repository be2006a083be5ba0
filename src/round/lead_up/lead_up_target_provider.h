#pragma once

#include "level/lead_up/lead_up_model.h"
#include "round/layout/grid_target_provider.h"
#include "round/lead_up/lead_up_settings.h"

namespace velmora
{
// Keeps the character in view. The grid moves with its turns, and with nothing else.
class LeadUpTargetProvider : public IGirdTargetProvider
{
public:
    LeadUpTargetProvider(const LeadUpModel& model, const LeadUpSettings& leadUp, const BubbleViewsRepository& views,
                         const IDynamicBubbleGameSettings& settings, const LevelTopEdgeIndicationModel& topEdge)
        : _model(model)
        , _leadUp(leadUp)
        , _views(views)
        , _settings(settings)
        , _topEdge(topEdge)
    {
    }

    float MaxDuration() const override { return 2; }
    float GetTargetY() const override
    {
        int row = _model.LeadUpTargetGridPosition.y, deepest = _views.GetMaxGridY(), seen = _leadUp.VisibleAmountOfRows;
        // Near the end of the grid there is room for the character below it.
        int below = deepest - row < seen ? 2 : 1;
        int rows = std::min(row + seen, deepest) + below - _settings.VisibleAmountOfRows();
        return std::max(_topEdge.CurrentIndicationYShift, static_cast<float>(rows)) * _settings.BubbleRowHeight();
    }
    std::vector<std::string> GetEventNames() const override { return {}; }

private:
    const LeadUpModel& _model;
    const LeadUpSettings& _leadUp;
    const BubbleViewsRepository& _views;
    const IDynamicBubbleGameSettings& _settings;
    const LevelTopEdgeIndicationModel& _topEdge;
};
}
