/*
 * Turns a fired booster into a report of goods spent. The origin decides the reason, and for one
 * origin it is also written out as a field of its own.
 */
#include "round/inventory/user_inventory_analytics_tracker.h"

#include "analytics/server_log_fields.h"
#include "economy/goods/goods_report.h"
#include "engine/base/enum_names.h"
#include "engine/text/text.h"

namespace velmora
{
void UserInventoryAnalyticsTracker::OnItemConsumed(GridItemType booster, ConsumeItemOrigin origin)
{
    // A free booster from before the level counts as a bonus, and the other origins as consumed.
    auto reason = origin == ConsumeItemOrigin::BeforeLevelFreeAdBooster ? GoodsChangeReason::Bonus
                                                                        : GoodsChangeReason::BoosterConsumed;
    AnalyticsEventParametersBuilder report;
    SetGoodsChange(report, reason, GoodsChangeSubReason::FiredBubble);
    // One shot uses up one booster, hence the fixed 1.
    SetBooster(report, booster, 1);
    if (origin == ConsumeItemOrigin::InventoryPanelAdFreeBooster)
        report.AddOrSetParameter(ServerLogFields::Origin, CamelCaseToUnderscore(EnumName(origin)));
    _sendAnalyticsController.TrackEvent(AnalyticsEvent::GoodsSpent, std::move(report));
}
}
