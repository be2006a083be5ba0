/*
 * Resets the shared activity tracker each time the message goes out that a chargeable booster
 * consumes the shooter's bubble.
 */
#pragma once

#include "analytics/activity/user_activity_tracker.h"
#include "engine/events/message_dispatcher.h"
#include "level/session/chargeable_booster_events.h"

namespace velmora
{
// A tap that takes the shooter's bubble was answered.
class UserActivityTrackLevelResetter : public IInitializable
{
public:
    explicit UserActivityTrackLevelResetter(UserActivityTracker& tracker)
        : _tracker(tracker)
    {
    }
    void Initialize() override
    {
        // The constructor subscribes to nothing, so the tracker is left alone until Initialize has
        // run.
        MessageDispatcher::AddListener(ChargeableBoosterEvents::ShooterBubbleConsuming, this,
                                       &UserActivityTrackLevelResetter::OnAnswered);
    }

private:
    void OnAnswered() { _tracker.Reset(); }
    UserActivityTracker& _tracker;
};
}
