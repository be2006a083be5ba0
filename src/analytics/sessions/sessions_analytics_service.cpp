/*
 * Once a minute, compares the time played and the days since the first session with what was
 * reported already, and tracks what is new. The first run stores the starting date; later runs
 * check retention at once on Initialize.
 */
#include "analytics/sessions/sessions_analytics_service.h"

#include "foundation/time/date_time_provider.h"

namespace velmora
{
namespace
{
const auto TimeBetweenChecks = TimeSpan::FromSeconds(60);
constexpr std::int64_t MillisecondsPerThreshold = 10 * 60 * 1000;
constexpr AnalyticsEvent TimePlayedEvents[] = {AnalyticsEvent::Session10Min, AnalyticsEvent::Session20Min,
                                               AnalyticsEvent::Session30Min, AnalyticsEvent::Session40Min,
                                               AnalyticsEvent::Session50Min};
}

void SessionsAnalyticsService::Initialize()
{
    if (_model.IsFirsSession())
        _model.SetFirstSessionDate(DateTimeProvider::Instance->Now());
    else
        ReportRetention();
}

void SessionsAnalyticsService::Tick()
{
    auto now = DateTimeProvider::Instance->Now();
    if (now - _lastCheck < TimeBetweenChecks)
        return;
    _lastCheck = now;
    ReportTimePlayed();
    ReportRetention();
}

void SessionsAnalyticsService::ReportTimePlayed()
{
    auto first = _model.FirstSessionDate();
    if (!first || DateTimeProvider::Instance->Now() - *first >= TimeSpan::FromDays(1))
        return;
    // Whole division: 25 minutes are 1500000 ms, which gives 2 and so Session20Min. Below 10
    // minutes it gives 0, from 60 minutes on 6 or more, and neither has an event.
    auto threshold = _sessionModel.TotalSessionsTime() / MillisecondsPerThreshold;
    if (threshold < 1 || threshold > std::ssize(TimePlayedEvents) || _model.IsSessionTimeReported(threshold))
        return;
    _sendAnalyticsController.TrackEvent(TimePlayedEvents[threshold - 1]);
    _model.MarkSessionTimeAsReported(threshold);
}

bool SessionsAnalyticsService::IsDaysAfterFirstSession(int days) const
{
    auto first = _model.FirstSessionDate();
    // Compares calendar dates, not spans of 24 hours: after a first session late on the 1st, day
    // one is the whole of the 2nd. A first run that lasts past midnight doesn't count as coming
    // back.
    return first && !_model.IsFirsSession() &&
           DateTimeProvider::Instance->Now().Date() == first->Date() + TimeSpan::FromDays(days);
}

void SessionsAnalyticsService::ReportRetention()
{
    if (!_model.DayOneRetentionReported() && IsDaysAfterFirstSession(1))
    {
        _sendAnalyticsController.TrackEvent(AnalyticsEvent::DayOneRetention);
        _model.SetDayOneRetentionReported(true);
    }
    else if (!_model.DayThreeRetentionReported() && IsDaysAfterFirstSession(3))
    {
        _sendAnalyticsController.TrackEvent(AnalyticsEvent::DayThreeRetention);
        _model.SetDayThreeRetentionReported(true);
    }
}
}
