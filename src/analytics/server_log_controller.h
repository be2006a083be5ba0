#pragma once

#include "analytics/analytics_event_parameters_builder.h"
#include "foundation/logging/dravo_logger.h"

#include <string>

namespace velmora
{
// What the makers of the game look at when something went wrong on a player's machine.
class IServerLogController
{
public:
    virtual ~IServerLogController() = default;
    virtual void SendClientLog(std::string message, AnalyticsEventParametersBuilder parameters = {}) = 0;
    virtual void SendClientError(std::string message, AnalyticsEventParametersBuilder parameters = {}) = 0;
};

// Nothing leaves this machine: the records go to the log, where developers can turn them on.
class LocalServerLogController : public IServerLogController
{
public:
    void SendClientLog(std::string message, AnalyticsEventParametersBuilder parameters) override
    {
        _logger.Debug("{} {}", message, Json(parameters.Build()).Write());
    }
    void SendClientError(std::string message, AnalyticsEventParametersBuilder parameters) override
    {
        _logger.Debug("error: {} {}", message, Json(parameters.Build()).Write());
    }

private:
    DravoLoggerOf<LocalServerLogController> _logger;
};
}
