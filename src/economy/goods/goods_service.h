#pragma once

#include "analytics/send_analytics_controller.h"
#include "economy/goods/goods_payload.h"
#include "engine/container/container.h"

namespace velmora
{
// Gives the player one kind of goods. Each kind's owner brings one.
class IGoodsApplier
{
public:
    virtual ~IGoodsApplier() = default;
    virtual bool IsSupportGoodsType(GoodsType goodsType) const = 0;
    virtual void Apply(const IGoodsPayload& payload) = 0;
};

// The one way in which players are given what they have won or bought. It is theirs, and saved, when the call returns.
class GoodsService
{
public:
    GoodsService(All<IGoodsApplier> goodsAppliers, ISendAnalyticsController& sendAnalyticsController)
        : _goodsAppliers(std::move(goodsAppliers))
        , _sendAnalyticsController(sendAnalyticsController)
    {
    }

    // Some kinds can only be given while their feature is on.
    bool CanGive(GoodsType goodsType) const;
    // The others are left out, and the log names them: "A race's prize holds CardsPack, which can't be given".
    GoodsPayloads OnlyGivable(GoodsPayloads goods, std::string_view holder) const;
    // A price of -1 is none. What can't be given is an error, and then nothing is.
    void AddGoods(const GoodsPayloads& goods, GoodsChangeReason goodsChangeReason,
                  GoodsChangeSubReason goodsChangeSubReason, CurrencyType currencyType = CurrencyType::Free,
                  int priceCoins = -1, double priceUsd = -1);

private:
    IGoodsApplier& FindApplier(GoodsType goodsType) const;

    All<IGoodsApplier> _goodsAppliers;
    ISendAnalyticsController& _sendAnalyticsController;
};
}
