/*
 * Subscribes to the race model's joining and finishing and passes both on to the analytics
 * controller; it holds the two by reference, so they must outlive it.
 */
#pragma once

#include "analytics/send_analytics_controller.h"
#include "race/model/race_event_model.h"

namespace velmora
{
// Tells who races, and how it ends for them.
class RaceEventAnalytics : public IInitializable
{
public:
    RaceEventAnalytics(RaceEventModel& race, ISendAnalyticsController& analytics)
        : _race(race)
        , _analytics(analytics)
    {
    }

    void Initialize() override;

private:
    void TrackJoinedRaceEvent();
    void TrackFinishedRaceEvent();

    RaceEventModel& _race;
    ISendAnalyticsController& _analytics;
};
}
