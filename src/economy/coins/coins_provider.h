#pragma once

#include "account/user_model.h"
#include "analytics/send_analytics_controller.h"
#include "economy/goods/goods_type.h"
#include "economy/shop/i_purchase_request_invoker.h"
#include "engine/container/container.h"
#include "engine/tasks/task.h"

namespace velmora
{
// A currency that can pay a price.
class IGoodsProvider
{
public:
    virtual ~IGoodsProvider() = default;
    // Takes the price, or offers the player to get more first. False when it could not be paid: then nothing is taken.
    virtual Task<bool> TrySpend(int amount, PopupOpeningTrigger popupOpeningTrigger,
                                GoodsChangeReason reason = GoodsChangeReason::CurrencyConvert,
                                GoodsChangeSubReason subReason = GoodsChangeSubReason::None) = 0;
};

// The only place that spends coins, and the one beside the goods service that gives them.
class CoinsProvider : public IGoodsProvider
{
public:
    CoinsProvider(IUserModel& user, ISendAnalyticsController& sendAnalyticsController,
                  Lazy<IPurchaseRequestInvoker> purchaseRequestInvoker, CancellationToken lifetimeToken)
        : _user(user)
        , _sendAnalyticsController(sendAnalyticsController)
        , _purchaseRequestInvoker(std::move(purchaseRequestInvoker))
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    // For who reports it himself. False for less than one coin.
    bool TryAdd(int amount);
    bool TryAdd(int amount, CurrencyType currencyType, GoodsChangeReason reason,
                GoodsChangeSubReason subReason = GoodsChangeSubReason::None, double priceUsd = -1);
    Task<bool> TrySpend(int amount, PopupOpeningTrigger popupOpeningTrigger,
                        GoodsChangeReason reason = GoodsChangeReason::CurrencyConvert,
                        GoodsChangeSubReason subReason = GoodsChangeSubReason::None) override;
    // Offers coins to buy. Ends when the player is done with that and looks at the game again.
    Task<> ShowBuyFlow(PopupOpeningTrigger popupOpeningTrigger);

private:
    void Report(int amount, CurrencyType currencyType, GoodsChangeReason reason, GoodsChangeSubReason subReason,
                double priceUsd);

    IUserModel& _user;
    ISendAnalyticsController& _sendAnalyticsController;
    Lazy<IPurchaseRequestInvoker> _purchaseRequestInvoker; // the shop gives coins through this
    CancellationToken _lifetimeToken;
};
}
