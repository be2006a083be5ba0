/*
 * Declares the tracker that posts whole records to the game's own server, with or without an event
 * to go with them.
 */
#pragma once

#include "analytics/send_analytics_controller.h"

namespace velmora
{
class IEnvironmentsConfig;
class IHttpClient;

// Tells the game's own server of events, logs and errors.
class IRestApiAnalyticsEventTracker : public IAnalyticsEventTracker
{
public:
    using IAnalyticsEventTracker::TrackEventAsync;
    virtual Task<> TrackEventAsync(AnalyticsRecord record) = 0;

    // Raised after the purchased product was removed, so listeners see the record as it is posted.
    Event<const AnalyticsRecord&> EventTracking; // about to be posted
};

class RestApiAnalyticsEventTracker : public IRestApiAnalyticsEventTracker
{
public:
    RestApiAnalyticsEventTracker(IHttpClient& httpClient, const IEnvironmentsConfig& environmentsConfig)
        : _httpClient(httpClient)
        , _environmentsConfig(environmentsConfig)
    {
    }
    // The event itself isn't sent; the record has to say already what happened.
    Task<> TrackEventAsync(AnalyticsEvent, AnalyticsRecord record) override
    {
        return TrackEventAsync(std::move(record));
    }
    Task<> TrackEventAsync(AnalyticsRecord record) override;

private:
    IHttpClient& _httpClient;
    const IEnvironmentsConfig& _environmentsConfig;
};
}
