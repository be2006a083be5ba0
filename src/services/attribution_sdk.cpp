/*
 * Flattens the revenue of one ad into a record for Write, which throws before logging when Check
 * does.
 */
#include "services/attribution_sdk.h"

namespace services
{
void AttributionSdk::AdRevenue(const AdData& data)
{
    Write({{"ad_revenue", data.revenue},
           {"ad_platform", data.platform},
           {"currency", data.currency},
           {"ad_unit_id", data.unitId},
           {"network_name", data.networkName},
           {"placement", data.placement}});
}
}
