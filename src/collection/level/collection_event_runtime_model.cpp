#include "collection/level/collection_event_runtime_model.h"

namespace velmora
{
void CollectionEventRuntimeModel::Collect(const std::vector<IBubbleView*>& bubbles)
{
    // What goes while the win is celebrated is only for show.
    if (_isWon || bubbles.empty())
        return;
    _collected += static_cast<int>(bubbles.size());
    BubbleTriggered(bubbles);
}

void CollectionEventRuntimeModel::ApplyCollected()
{
    _isWon = true;
    if (IsCollecting() && !_event.IsEventPassed())
        _event.SetCollectedFromLevel(_collected);
}
}
