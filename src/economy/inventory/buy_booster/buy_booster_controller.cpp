#include "economy/inventory/buy_booster/buy_booster_controller.h"

#include "analytics/server_log_fields.h"
#include "economy/goods/goods_report.h"
#include "engine/base/enum_names.h"
#include "engine/base/log.h"

namespace velmora
{
namespace
{
GoodsChangeSubReason PurchaseOf(GridItemType boosterType)
{
    switch (boosterType)
    {
    case GridItemType::MultiColorBooster:
        return GoodsChangeSubReason::BuyMultiColorBoosterCoins;
    case GridItemType::LineBlastBooster:
        return GoodsChangeSubReason::BuyLineBoosterCoins;
    case GridItemType::ColumnBlastBooster:
        return GoodsChangeSubReason::BuyColumnBoosterCoins;
    default:
        LogError("{} is not supported, {}=\"{}\"", "GridItemType", "boosterType", EnumName(boosterType));
        return GoodsChangeSubReason::None;
    }
}
}

Task<bool> BuyBoosterController::TryBuyBooster(GridItemType boosterType)
{
    auto pack = _config.GetProperties(boosterType);
    if (!co_await _coins.TrySpend(pack->Price, PopupOpeningTrigger::BoosterButton))
        co_return false;
    _inventory.AddItem(boosterType, pack->Amount);

    AnalyticsEventParametersBuilder report;
    SetGoodsChange(report, CurrencyType::Soft, GoodsChangeReason::CurrencyConvert, PurchaseOf(boosterType));
    report.AddOrSetParameter(ServerLogFields::PriceCoins, pack->Price);
    SetBooster(report, boosterType, pack->Amount);
    _sendAnalyticsController.TrackEvent(AnalyticsEvent::GoodsEarned, std::move(report));
    co_return true;
}
}
