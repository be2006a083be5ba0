#include "economy/shop/game_store_analytics_tracker.h"

#include "engine/text/text.h"

namespace velmora
{
namespace
{
const Decimal NetRevenueMultiplier = *Decimal::Parse("0.85");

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

AnalyticsEventParametersBuilder GameStoreAnalyticsTracker::Build(const MobileProduct& product,
                                                                 const StoreProduct& storeProduct,
                                                                 PurchaseResult result) const
{
    auto* seller = IPurchaseProcessor::Find(_sellers, product.PaymentFeatureType);
    // What costs nothing has no rate.
    double rate = product.BaseCostIls == 0 ? 0 : product.NativeCost / product.BaseCostIls;
    AnalyticsEventParametersBuilder report;
    report.AddOrSetParameter("purchase_type", InSnakeCase(product.PaymentFeatureType))
        .AddOrSetParameter("payment_status", InSnakeCase(result))
        .AddOrSetParameter("sku_name", product.Sku)
        .AddOrSetParameter("sku_base_price", product.BaseCostIls.ToDouble())
        .AddOrSetParameter("sku_currency_rate", rate)
        .AddOrSetParameter("sku_user_currency_iso", product.NativeCurrency)
        .AddOrSetParameter("sku_user_currency_price", product.NativeCost.ToDouble())
        .AddOrSetParameter("sku_net_revenue", (product.BaseCostIls * NetRevenueMultiplier).ToDouble())
        .AddOrSetParameter("package_id", product.PackageId)
        .AddOrSetParameter("segment_ids", product.Segments)
        .AddOrSetParameter("payment_transaction_id",
                           storeProduct.transactionId.empty() ? "none" : storeProduct.transactionId)
        .AddOrSetParameter("purchased_coins",
                           seller ? seller->PurchasedCoins(product, result == PurchaseResult::Success) : 0);
    return report;
}

void GameStoreAnalyticsTracker::OnPurchaseCompleted(const MobileProduct& product, const StoreProduct& storeProduct)
{
    auto report = Build(product, storeProduct, PurchaseResult::Success);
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
    bool isCancelled = reason == PurchaseFailureReason::UserCancelled;
    auto report = Build(product, storeProduct, isCancelled ? PurchaseResult::Cancel : PurchaseResult::Fail);
    report.AddOrSetParameter("purchase_fail_reason", InSnakeCase(reason));
    _analytics.TrackEvent(AnalyticsEvent::PaymentResult, report);
}
}
