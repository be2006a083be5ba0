#pragma once

#include "analytics/analytics_event_parameters_builder.h"
#include "economy/goods/goods_payload.h"

namespace velmora
{
// What reports say of goods. Of two payloads of one kind the last one counts, but packs of cards are summed up.
AnalyticsEventParametersBuilder& SetGoods(AnalyticsEventParametersBuilder& report, const GoodsPayloads& goods);
// "user_" goes before what the player has, in place of what changes.
AnalyticsEventParametersBuilder& SetBooster(AnalyticsEventParametersBuilder& report, GridItemType booster, int amount,
                                            bool isUserParameters = false);
AnalyticsEventParametersBuilder& SetPreLevelBooster(AnalyticsEventParametersBuilder& report, PreLevelBooster booster,
                                                    int amount, bool isUserParameters = false);
// Why goods change.
AnalyticsEventParametersBuilder& SetGoodsChange(AnalyticsEventParametersBuilder& report, GoodsChangeReason reason,
                                                GoodsChangeSubReason subReason);
// And what was paid with.
AnalyticsEventParametersBuilder& SetGoodsChange(AnalyticsEventParametersBuilder& report, CurrencyType currency,
                                                GoodsChangeReason reason, GoodsChangeSubReason subReason);
}
