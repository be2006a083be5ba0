#pragma once

#include "analytics/analytics_event.h"
#include "analytics/analytics_event_parameters_builder.h"
#include "engine/container/container.h"
#include "engine/events/event.h"
#include "engine/tasks/task.h"
#include "foundation/logging/dravo_logger.h"

namespace velmora
{
// The one way in which features report what happens.
class ISendAnalyticsController
{
public:
    virtual ~ISendAnalyticsController() = default;
    virtual void TrackEvent(AnalyticsEvent analyticsEvent, AnalyticsEventParametersBuilder parameters = {}) = 0;

    // While false, nobody outside hears of anything.
    bool IsTrackingEnabled = true;
};

// Somebody outside who is told of every event.
class IAnalyticsEventTracker
{
public:
    virtual ~IAnalyticsEventTracker() = default;
    virtual Task<> TrackEventAsync(AnalyticsEvent analyticsEvent, AnalyticsRecord record) = 0;
};

// Adds to every record what each of them tells: who plays, where, on what.
class IEnvelopeParametersBuilder
{
public:
    virtual ~IEnvelopeParametersBuilder() = default;
    virtual void Build(AnalyticsEventParametersBuilder& parameters) const = 0;
};

// Keeps some events from being told.
class IAnalyticsEventFilter
{
public:
    virtual ~IAnalyticsEventFilter() = default;
    virtual bool Filter(AnalyticsEvent analyticsEvent) const = 0;
};

class AllowAllAnalyticsEventsFilter : public IAnalyticsEventFilter
{
public:
    bool Filter(AnalyticsEvent) const override { return true; }
};

// Whether every event is written to the game's log, too. Developers switch it, and it holds across restarts.
class DebugAnalyticsLoggingConfiguration
{
public:
    static constexpr const char* EventsDebugLogEnabledPlayerPrefsKey = "IsEventsDebugLogEnabled.Enabled";

    explicit DebugAnalyticsLoggingConfiguration(SavedValues* saved)
        : _saved(saved)
    {
    }
    bool IsEventsDebugLogEnabled() const;
    void SetEventsDebugLogEnabled(bool isEnabled);

private:
    SavedValues* _saved;
};

// Nobody waits for the answers, and what can't be told is lost: the game goes on.
class SendAnalyticsController : public ISendAnalyticsController
{
public:
    SendAnalyticsController(All<IAnalyticsEventTracker> trackers, All<IEnvelopeParametersBuilder> envelopes,
                            All<IAnalyticsEventFilter> filters, const DebugAnalyticsLoggingConfiguration& logging)
        : _trackers(std::move(trackers))
        , _envelopes(std::move(envelopes))
        , _filters(std::move(filters))
        , _logging(logging)
    {
    }
    void TrackEvent(AnalyticsEvent analyticsEvent, AnalyticsEventParametersBuilder parameters = {}) override;

private:
    Task<> SendAsync(IAnalyticsEventTracker* tracker, AnalyticsEvent analyticsEvent, AnalyticsRecord record);

    All<IAnalyticsEventTracker> _trackers;
    All<IEnvelopeParametersBuilder> _envelopes;
    All<IAnalyticsEventFilter> _filters;
    const DebugAnalyticsLoggingConfiguration& _logging;
    DravoLoggerOf<SendAnalyticsController> _logger;
};
}
