/*
 * Gives and takes the player's coins and reports those changes to analytics. Spending is a
 * coroutine: when the balance is too small it runs the buy flow, waits for its end and looks at
 * the balance once more before it takes anything.
 */
#include "economy/coins/coins_provider.h"

#include "analytics/server_log_fields.h"
#include "economy/goods/goods_report.h"
#include "engine/loop/application.h"
#include "engine/tasks/waits.h"

#include <cstdlib>

namespace velmora
{
bool CoinsProvider::TryAdd(int amount)
{
    if (amount < 1)
        return false;
    _user.AddUserCoins(amount);
    return true;
}

bool CoinsProvider::TryAdd(int amount, CurrencyType currencyType, GoodsChangeReason reason,
                           GoodsChangeSubReason subReason, double priceUsd)
{
    if (!TryAdd(amount))
        return false;
    Report(amount, currencyType, reason, subReason, priceUsd);
    return true;
}

Task<bool> CoinsProvider::TrySpend(int amount, PopupOpeningTrigger popupOpeningTrigger, GoodsChangeReason reason,
                                   GoodsChangeSubReason subReason)
{
    // A price of 0 passes and is reported as spent, since Report counts amounts below 1 as
    // spending.
    if (amount < 0)
        co_return false;
    if (_user.UserCoins() < amount)
        co_await ShowBuyFlow(popupOpeningTrigger);
    // Asked again because the player may have bought nothing or too little. No wait stands between
    // this check and the deduction.
    if (_user.UserCoins() < amount)
        co_return false;
    _user.AddUserCoins(-amount);
    Report(-amount, CurrencyType::Soft, reason, subReason, -1);
    co_return true;
}

Task<> CoinsProvider::ShowBuyFlow(PopupOpeningTrigger popupOpeningTrigger)
{
    auto* shop = _purchaseRequestInvoker.TryGet();
    if (!shop)
        co_return;
    // The flag is shared by the handler and the wait, and its address is the key by which the
    // handler is removed.
    auto hasEnded = std::make_shared<bool>(false);
    // Listening begins before the request, so that one which ends at once isn't missed.
    shop->RequestEnded.Add(hasEnded.get(), [hasEnded] { *hasEnded = true; });
    Disposable stopListening(WhileAlive(shop, [shop, key = hasEnded.get()] { shop->RequestEnded.Remove(key); }));
    shop->RequestPurchase(popupOpeningTrigger);
    co_await WaitUntil([hasEnded] { return *hasEnded && Application::HasFocus(); }, _lifetimeToken);
}

void CoinsProvider::Report(int amount, CurrencyType currencyType, GoodsChangeReason reason,
                           GoodsChangeSubReason subReason, double priceUsd)
{
    AnalyticsEventParametersBuilder report;
    report.AddOrSetParameter(ServerLogFields::Coins, std::abs(amount));
    SetGoodsChange(report, currencyType, reason, subReason);
    if (priceUsd >= 0)
        report.AddOrSetParameter(ServerLogFields::PriceUsd, priceUsd);
    // The sign picks the event, while the logged amount has none: -50 becomes GoodsSpent with 50
    // coins.
    _sendAnalyticsController.TrackEvent(amount < 1 ? AnalyticsEvent::GoodsSpent : AnalyticsEvent::GoodsEarned,
                                        std::move(report));
}
}
