/*
 * Listens to the runtime model and creates a mark with the value 1 at the position of each bubble
 * just counted.
 */
#pragma once

#include "collection/level/collection_event_runtime_model.h"
#include "round/score/score_indication_view.h"

namespace velmora
{
// A mark rises from each bubble that counts.
class CollectionEventIndicationController : public IInitializable
{
public:
    CollectionEventIndicationController(CollectionEventRuntimeModel& collected, ScoreIndicationView::Pool& marks)
        : _collected(collected)
        , _marks(marks)
    {
    }
    void Initialize() override
    {
        _collected.BubbleTriggered.Add(this, &CollectionEventIndicationController::OnBubbleTriggered);
    }

private:
    void OnBubbleTriggered(const std::vector<IBubbleView*>& bubbles)
    {
        // The runtime model counts bubbles whether or not an event is running, so the check is
        // needed here, or marks would rise for a count that goes nowhere.
        if (_collected.IsCollecting())
            for (auto* bubble : bubbles)
                _marks.Create(1, bubble->Object().Position(), &bubble->Object());
    }

    CollectionEventRuntimeModel& _collected;
    ScoreIndicationView::Pool& _marks;
};
}
