#pragma once

#include "services/report_log.h"
#include "services/service_switches.h"

#include <string>

namespace services
{
struct AdData
{
    std::string platform;
    std::string currency;
    double revenue = 0;
    std::string unitId;
    std::string networkName;
    std::string placement;
};

// Stands in for the SDK that finds out which advertisement brought a player: it writes what it hears to the log.
class AttributionSdk
{
public:
    explicit AttributionSdk(ReportLog& log)
        : _log(log)
    {
    }

    ServiceSwitches switches{"Attribution"};

    void Initialize() { _log.Write("attribution", {{"initialized", true}}); }
    void SetCustomUserId(const std::string& id) { Write({{"user_id", id}}); }
    void Event(const std::string& name, const engine::Json::MemberMap& attributes)
    {
        Write({{"event", name}, {"attributes", attributes}});
    }
    // The product is null when the store told none.
    void InAppPurchase(const std::string& name, const engine::Json& product, const engine::Json::MemberMap& attributes,
                       bool isRestored)
    {
        Write({{"purchase", name}, {"product", product}, {"attributes", attributes}, {"restored", isRestored}});
    }
    void AdRevenue(const AdData& data);

private:
    void Write(const engine::Json::MemberMap& content)
    {
        switches.Check();
        _log.Write("attribution", content);
    }

    ReportLog& _log;
};
}
