#pragma once

#include "analytics/trackers/firebase_analytics_event_tracker.h"
#include "analytics/trackers/rest_api_analytics_event_tracker.h"

#include <string>

namespace velmora
{
// What the makers of the game look at when something went wrong on a player's machine.
class IServerLogController
{
public:
    virtual ~IServerLogController() = default;
    virtual void SendClientLog(std::string message, AnalyticsEventParametersBuilder parameters = {}) = 0;
    // For what must arrive, however late: an error when it didn't. What `then` says holds in place of what is true by
    // now.
    virtual Task<> DeliverClientLogAsync(std::string message, AnalyticsRecord then = {}) = 0;
    virtual void SendClientError(std::string message, AnalyticsEventParametersBuilder parameters = {}) = 0;
};

class ServerLogController : public IServerLogController
{
public:
    ServerLogController(All<IRestApiAnalyticsEventTracker> logsServers, All<IEnvelopeParametersBuilder> envelopes,
                        IFirebaseAnalyticsEventTracker& firebaseAnalyticsEventTracker)
        : _logsServers(std::move(logsServers))
        , _envelopes(std::move(envelopes))
        , _firebaseAnalyticsEventTracker(firebaseAnalyticsEventTracker)
    {
    }
    void SendClientLog(std::string message, AnalyticsEventParametersBuilder parameters) override
    {
        Forget(SendAsync(ServerLogType::ClientLog, std::move(message), std::move(parameters)));
    }
    Task<> DeliverClientLogAsync(std::string message, AnalyticsRecord then) override
    {
        return DeliverAsync(ServerLogType::ClientLog, std::move(message), {}, std::move(then));
    }
    void SendClientError(std::string message, AnalyticsEventParametersBuilder parameters) override
    {
        Forget(SendAsync(ServerLogType::ClientError, std::move(message), std::move(parameters)));
    }

private:
    Task<> SendAsync(ServerLogType type, std::string message, AnalyticsEventParametersBuilder parameters);
    Task<> DeliverAsync(ServerLogType type, std::string message, AnalyticsEventParametersBuilder parameters,
                        AnalyticsRecord then = {});

    All<IRestApiAnalyticsEventTracker> _logsServers;
    All<IEnvelopeParametersBuilder> _envelopes;
    IFirebaseAnalyticsEventTracker& _firebaseAnalyticsEventTracker;
};
}
