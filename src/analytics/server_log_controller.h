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
    // For what a player says and must arrive, whoever plays by then: an error when it didn't.
    virtual Task<> DeliverClientLogAsync(std::string message, std::string userId) = 0;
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
    Task<> DeliverClientLogAsync(std::string message, std::string userId) override
    {
        return DeliverAsync(ServerLogType::ClientLog, std::move(message), {}, std::move(userId));
    }
    void SendClientError(std::string message, AnalyticsEventParametersBuilder parameters) override
    {
        Forget(SendAsync(ServerLogType::ClientError, std::move(message), std::move(parameters)));
    }

private:
    Task<> SendAsync(ServerLogType type, std::string message, AnalyticsEventParametersBuilder parameters);
    Task<> DeliverAsync(ServerLogType type, std::string message, AnalyticsEventParametersBuilder parameters,
                        std::optional<std::string> userId = {});

    All<IRestApiAnalyticsEventTracker> _logsServers;
    All<IEnvelopeParametersBuilder> _envelopes;
    IFirebaseAnalyticsEventTracker& _firebaseAnalyticsEventTracker;
};
}
