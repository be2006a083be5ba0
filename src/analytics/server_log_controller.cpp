#include "analytics/server_log_controller.h"

#include "engine/base/log.h"
#include "engine/tasks/waits.h"

namespace velmora
{
Task<> ServerLogController::SendAsync(ServerLogType type, std::string message,
                                      AnalyticsEventParametersBuilder parameters)
{
    try
    {
        co_await DeliverAsync(type, message, std::move(parameters));
    }
    catch (const OperationCancelled&)
    {
        throw;
    }
    catch (const std::exception& error)
    {
        LogWarning("Sending {} failed, {}=\"{}\", error=\"{}\"", EnumName(type), "message", message, error.what());
    }
}

Task<> ServerLogController::DeliverAsync(ServerLogType type, std::string message,
                                         AnalyticsEventParametersBuilder parameters, std::optional<std::string> userId)
{
    for (auto* envelope : _envelopes)
        envelope->Build(parameters);
    if (userId)
        parameters.SetUserId(userId);
    parameters.SetType(EnumName(type)).SetMessage(message);
    auto record = parameters.Build();
    std::vector<AnyTask> posts;
    for (auto* server : _logsServers)
        posts.push_back(server->TrackEventAsync(record));
    co_await WhenEveryOne(std::move(posts));
    // An error of this report must not become another error to report.
    if (type == ServerLogType::ClientError)
        co_await _firebaseAnalyticsEventTracker.TrackClientErrorAsync("client_error", std::move(record));
}
}
