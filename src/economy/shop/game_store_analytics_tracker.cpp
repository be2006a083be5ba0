/*
 * Turns the store's purchase events into analytics reports. Initialize subscribes to completed and
 * failed purchases; both handlers let Build fill in the common fields and then add their own. A
 * success sends PaymentResult and PaymentSuccess, a failure or cancellation only PaymentResult.
 */
#include "economy/shop/game_store_analytics_tracker.h"

#include "analytics/server_log_fields.h"
#include "engine/text/text.h"

namespace velmora
{
namespace
{
// The share of the base cost that is reported as net revenue: a cost of 20 gives 17. Parsed from
// text as a Decimal, so 0.85 is exact, which a double couldn't be.
const Decimal NetRevenueMultiplier = *Decimal::Parse("0.85");

// Reports carry enum names and not their numbers, so renaming an enumerator changes what is sent.
template <class E>
std::string InSnakeCase(E value)
{
    return CamelCaseToUnderscore(EnumName(value));
}
}

void GameStoreAnalyticsTracker::Initialize()
{
    _store.PurchaseCompleted.Add(this, &GameStoreAnalyticsTracker::OnPurchaseCompleted);
    _store.PurchaseFailed.Add(this, &GameStoreAnalyticsTracker::OnPurchaseFailed);
}

// Prices and currency come from the game's product, and only the transaction id from the store's.
// An empty id is sent as "none", so the field is always filled.
AnalyticsEventParametersBuilder GameStoreAnalyticsTracker::Build(const MobileProduct& product,
                                                                 const StoreProduct& storeProduct,
                                                                 PurchaseResult result) const
{
    // May be null when no seller handles this feature; the report is still sent, with 0 coins.
    // Otherwise the seller is told whether the purchase succeeded, as its count may depend on
    // that.
    auto* seller = IPurchaseProcessor::Find(_sellers, product.PaymentFeatureType);
    // What costs nothing has no rate.
    double rate = product.BaseCostIls == 0 ? 0 : product.NativeCost / product.BaseCostIls;
    AnalyticsEventParametersBuilder report;
    report.AddOrSetParameter(ServerLogFields::PurchaseType, InSnakeCase(product.PaymentFeatureType))
        .AddOrSetParameter(ServerLogFields::PaymentStatus, InSnakeCase(result))
        .AddOrSetParameter(ServerLogFields::SkuName, product.Sku)
        .AddOrSetParameter(ServerLogFields::SkuBasePrice, product.BaseCostIls.ToDouble())
        .AddOrSetParameter(ServerLogFields::SkuCurrencyRate, rate)
        .AddOrSetParameter(ServerLogFields::SkuUserCurrencyIso, product.NativeCurrency)
        .AddOrSetParameter(ServerLogFields::SkuUserCurrencyPrice, product.NativeCost.ToDouble())
        .AddOrSetParameter(ServerLogFields::SkuNetRevenue, (product.BaseCostIls * NetRevenueMultiplier).ToDouble())
        .AddOrSetParameter(ServerLogFields::PackageId, product.PackageId)
        .AddOrSetParameter(ServerLogFields::SegmentIds, product.Segments)
        .AddOrSetParameter(ServerLogFields::PaymentTransactionId,
                           storeProduct.transactionId.empty() ? "none" : storeProduct.transactionId)
        .AddOrSetParameter(ServerLogFields::PurchasedCoins,
                           seller ? seller->PurchasedCoins(product, result == PurchaseResult::Success) : 0);
    return report;
}

void GameStoreAnalyticsTracker::OnPurchaseCompleted(const MobileProduct& product, const StoreProduct& storeProduct)
{
    auto report = Build(product, storeProduct, PurchaseResult::Success);
    // Sent before the store's product is added, so PaymentResult has the same fields for a success
    // as Build gives it. PaymentSuccess then reuses the report with the product on top.
    _analytics.TrackEvent(AnalyticsEvent::PaymentResult, report);
    report.AddOrSetParameter(ServerLogFields::PurchasedProduct,
                             Json::Object({{"id", storeProduct.id},
                                           {"price", storeProduct.price.ToDouble()},
                                           {"currency", storeProduct.currency},
                                           {"transactionId", storeProduct.transactionId}}));
    _analytics.TrackEvent(AnalyticsEvent::PaymentSuccess, report);
}

void GameStoreAnalyticsTracker::OnPurchaseFailed(const MobileProduct& product, const StoreProduct& storeProduct,
                                                 PurchaseFailureReason reason)
{
    // Only the player's own cancelling counts as Cancel; every other reason is a Fail. The exact
    // reason is added below, so the two can still be told apart in detail.
    bool isCancelled = reason == PurchaseFailureReason::UserCancelled;
    auto report = Build(product, storeProduct, isCancelled ? PurchaseResult::Cancel : PurchaseResult::Fail);
    report.AddOrSetParameter(ServerLogFields::PurchaseFailureReason, InSnakeCase(reason));
    _analytics.TrackEvent(AnalyticsEvent::PaymentResult, report);
}
}
