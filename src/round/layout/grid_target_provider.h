#pragma once

#include "grid/bubble_events.h"
#include "grid/views/bubble_views_repository.h"
#include "round/layout/level_top_edge_indication.h"

#include <string>
#include <vector>

namespace velmora
{
// Which row the grid scrolls to, and when.
class IGirdTargetProvider
{
public:
    virtual ~IGirdTargetProvider() = default;
    virtual float MaxDuration() const = 0; // seconds
    float AlignToTargetRowDurationMultiplier = 1;
    virtual float GetTargetY() const = 0;
    // The messages after which it is time to look again.
    virtual std::vector<std::string> GetEventNames() const = 0;
};

// Keeps the deepest rows in view.
class SimpleTargetProvider : public IGirdTargetProvider
{
public:
    SimpleTargetProvider(BubbleViewsRepository& views, IDynamicBubbleGameSettings& settings,
                         LevelTopEdgeIndicationModel& topEdge)
        : _views(views)
        , _settings(settings)
        , _topEdge(topEdge)
    {
    }

    float MaxDuration() const override { return 0.5f; }
    float GetTargetY() const override;
    std::vector<std::string> GetEventNames() const override
    {
        return {BubbleEvents::ReactionsFinished, BubbleEvents::BubbleViewRemovedFromGrid};
    }

private:
    BubbleViewsRepository& _views;
    IDynamicBubbleGameSettings& _settings;
    LevelTopEdgeIndicationModel& _topEdge;
};
}
