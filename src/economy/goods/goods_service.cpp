#include "economy/goods/goods_service.h"

#include "analytics/server_log_fields.h"
#include "economy/goods/goods_report.h"
#include "engine/base/log.h"

#include <stdexcept>
#include <typeinfo>

namespace velmora
{
namespace
{
void SetPrice(AnalyticsEventParametersBuilder& report, int priceCoins, double priceUsd)
{
    if (priceCoins >= 0 && priceUsd <= 0)
        report.AddOrSetParameter(ServerLogFields::PriceCoins, priceCoins);
    else if (priceCoins <= 0 && priceUsd >= 0)
        report.AddOrSetParameter(ServerLogFields::PriceUsd, priceUsd);
    else if (priceCoins != -1 && priceUsd != -1)
        LogWarning(
            "{} is trying to send event with Coins {} and USD {} price. Price fields is ignored. Please check how "
            "you AddGoods",
            "GoodsService", priceCoins, priceUsd);
}
}

void GoodsService::AddGoods(const GoodsPayloads& goods, GoodsChangeReason goodsChangeReason,
                            GoodsChangeSubReason goodsChangeSubReason, CurrencyType currencyType, int priceCoins,
                            double priceUsd)
{
    // A store delivers again what wasn't accepted: half of it must not have been given before.
    std::vector<IGoodsApplier*> appliers;
    for (auto& payload : goods)
        appliers.push_back(&FindApplier(payload->GoodsType()));
    for (std::size_t i = 0; i < goods.size(); i++)
        appliers[i]->Apply(*goods[i]);

    AnalyticsEventParametersBuilder report;
    SetGoods(report, goods);
    SetGoodsChange(report, currencyType, goodsChangeReason, goodsChangeSubReason);
    SetPrice(report, priceCoins, priceUsd);
    _sendAnalyticsController.TrackEvent(AnalyticsEvent::GoodsEarned, std::move(report));
}

bool GoodsService::CanGive(GoodsType goodsType) const
{
    return std::ranges::any_of(_goodsAppliers, [&](auto* applier) { return applier->IsSupportGoodsType(goodsType); });
}

GoodsPayloads GoodsService::OnlyGivable(GoodsPayloads goods, std::string_view holder) const
{
    std::erase_if(goods,
                  [&](auto& line)
                  {
                      bool isLost = !CanGive(line->GoodsType());
                      if (isLost)
                          LogError("{} holds {}, which can't be given", holder, EnumName(line->GoodsType()));
                      return isLost;
                  });
    return goods;
}

IGoodsApplier& GoodsService::FindApplier(GoodsType goodsType) const
{
    std::vector<IGoodsApplier*> found;
    for (auto* applier : _goodsAppliers)
        if (applier->IsSupportGoodsType(goodsType))
            found.push_back(applier);
    if (found.empty())
        throw std::logic_error(
            fmt::format("{} is not supported, {}=\"{}\"", "GoodsType", "goodsType", EnumName(goodsType)));
    if (found.size() == 1)
        return *found[0];
    std::string names;
    for (auto* applier : found)
        names += (names.empty() ? "" : ",") + std::string(typeid(*applier).name());
    throw std::logic_error(fmt::format("Multiple appliers are not supported, {}=\"{}\", {}=\"{}\"", "goodsType",
                                       EnumName(goodsType), "goodsAppliers", names));
}
}
