#pragma once

#include "collection/model/collection_event_model.h"
#include "grid/views/i_bubble_view.h"

namespace velmora
{
// What the player collects in this level. It is theirs when the level is won.
class CollectionEventRuntimeModel
{
public:
    CollectionEventRuntimeModel(CollectionEventModel& event, const ActiveCollectionEventModel& activeEvent)
        : _event(event)
        , _activeEvent(activeEvent)
    {
    }

    Event<const std::vector<IBubbleView*>&> BubbleTriggered; // these were just counted

    // Whether it counts for anything.
    bool IsCollecting() const { return _activeEvent.IsActive() && _event.IsOpen() && !_event.IsEventPassed(); }
    int Collected() const { return _collected; }
    void Collect(const std::vector<IBubbleView*>& bubbles);
    void AddAsCollected(int collected) { _collected += collected; }
    void ResetCollected() { _collected = 0; }
    // The level is won.
    void ApplyCollected();

private:
    CollectionEventModel& _event;
    const ActiveCollectionEventModel& _activeEvent;
    int _collected = 0;
    bool _isWon = false;
};
}
