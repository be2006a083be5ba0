#pragma once

#include "collection/model/collection_event_model.h"
#include "economy/goods/goods_type.h"
#include "live_events/live_event_names.h"

#include <string>

namespace velmora
{
// What the kinds of event have each for themselves: windows, panels, names in reports. The roses for Veze have their
// own; all others look like the collection of all bubbles.
class CollectionEventKind
{
public:
    explicit CollectionEventKind(const ActiveCollectionEventModel& activeEvent)
        : _activeEvent(activeEvent)
    {
    }

    // Of two things, the one for the event that players see.
    template <class T>
    T Pick(T allBubbles, T red) const
    {
        return _activeEvent.CollectionEventType == CollectionEventType::Red ? red : allBubbles;
    }
    // The template of this window or panel: "CollectionEventIntroPopupVEZE".
    std::string GetScreenId(const std::string& originId) const;
    LiveEventNames GetCollectionEventName() const
    {
        return Pick(LiveEventNames::Collection, LiveEventNames::VezeCrush);
    }
    GoodsChangeSubReason GetCollectionEventGoodsChangeSubReason() const
    {
        return Pick(GoodsChangeSubReason::CollectCollectionEventRewards,
                    GoodsChangeSubReason::CollectVezeCrushEventRewards);
    }

private:
    const ActiveCollectionEventModel& _activeEvent;
};
}
