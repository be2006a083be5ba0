#pragma once

#include "services/report_log.h"
#include "services/service_switches.h"

namespace services
{
// Stands in for the server that keeps what the game tells of itself and its troubles.
class LogsServer
{
public:
    explicit LogsServer(ReportLog& log)
        : _log(log)
    {
    }

    ServiceSwitches switches{"Logs server"};

    engine::Task<> PostAsync(engine::Json record)
    {
        co_await switches.CheckAsync();
        // Its name comes first: a record is long.
        _log.Write("logs", {{"message", record.Get("message", "")}, {"record", std::move(record)}});
    }

private:
    ReportLog& _log;
};
}
