#pragma once

#include "services/report_log.h"
#include "services/service_switches.h"

#include <map>
#include <optional>
#include <string>

namespace services
{
// Stands in for the SDK that counts what players do: it keeps their properties and writes everything to the log.
class AnalyticsSdk
{
public:
    // So long a changed property waits for an event to go along with.
    static constexpr double LongestWait = 10;

    explicit AnalyticsSdk(ReportLog& log);
    ~AnalyticsSdk();

    ServiceSwitches switches{"Analytics"};

    // Empty: nobody. Like their other properties it waits here while nobody can be reached.
    void SetUserId(const std::string& id) { SetUserProperty("user_id", id); }
    void SetUserProperty(const std::string& name, const std::string& value);
    void LogEvent(const std::string& name, const engine::Json::MemberMap& parameters);
    // Forgets who plays and all that was collected about them.
    void ResetAnalyticsData();

private:
    void WriteProperties();
    void OnFrameEnded();

    ReportLog& _log;
    std::map<std::string, std::string> _properties;
    engine::Json::MemberMap _changed; // and not written yet
    double _changedAt = 0;
};
}
