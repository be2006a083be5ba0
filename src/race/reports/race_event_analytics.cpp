/*
 * Turns the race's joining and finishing into analytics events, each sent once as a general live
 * event and once as a race event of its own.
 */
#include "race/reports/race_event_analytics.h"

#include "live_events/live_event_names.h"

namespace velmora
{
void RaceEventAnalytics::Initialize()
{
    _race.JoinedToEvent.Add(this, &RaceEventAnalytics::TrackJoinedRaceEvent);
    _race.RaceEventFinishing.Add(this, &RaceEventAnalytics::TrackFinishedRaceEvent);
}

void RaceEventAnalytics::TrackJoinedRaceEvent()
{
    _analytics.TrackEvent(AnalyticsEvent::LiveEvent, AnalyticsEventParametersBuilder()
                                                         .SetLiveEventName(LiveEventNames::RevUzaz)
                                                         .SetLiveEventState(LiveEventStates::Joined));
    _analytics.TrackEvent(AnalyticsEvent::JoinedRace);
}

void RaceEventAnalytics::TrackFinishedRaceEvent()
{
    AnalyticsEventParametersBuilder report;
    // Without a join time, a default DateTime is sent.
    report.SetJoinedRaceTime(_race.EventJoinedDateTime().value_or(DateTime()));
    // Ranks count from 0, so rank 0 is reported as place 1.
    report.SetJoinedRaceLevel(_race.EventStartLevel()).SetPlaceFinished(_race.UserRank() + 1);
    // Sent first, because the same report is then extended and moved into the live event.
    _analytics.TrackEvent(AnalyticsEvent::FinishedRace, report);
    _analytics.TrackEvent(
        AnalyticsEvent::LiveEvent,
        std::move(report).SetLiveEventName(LiveEventNames::RevUzaz).SetLiveEventState(LiveEventStates::Finished));
}
}
