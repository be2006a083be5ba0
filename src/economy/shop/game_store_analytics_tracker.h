/*
 * Declares the listener that reports purchase outcomes to analytics, and the outcomes it tells
 * apart. It only observes the store: the sellers are asked for coin counts and grant nothing here.
 */
#pragma once

#include "analytics/send_analytics_controller.h"
#include "economy/shop/store/game_store.h"

namespace velmora
{
// The enumerators' names go into the payment status, so they are part of the report's format.
enum class PurchaseResult : std::int32_t
{
    Success = 0,
    Fail = 1,
    Cancel = 2
};

// Reports every purchase and what became of it.
class GameStoreAnalyticsTracker : public IInitializable
{
public:
    GameStoreAnalyticsTracker(IGameStoreNotifier& store, ISendAnalyticsController& analytics,
                              All<IPurchaseProcessor> sellers)
        : _store(store)
        , _analytics(analytics)
        , _sellers(std::move(sellers))
    {
    }
    // Nothing is reported until this has subscribed to the store.
    void Initialize() override;

private:
    // The fields common to all outcomes; returned by value, so each handler can add its own.
    AnalyticsEventParametersBuilder Build(const MobileProduct& product, const StoreProduct& storeProduct,
                                          PurchaseResult result) const;
    void OnPurchaseCompleted(const MobileProduct& product, const StoreProduct& storeProduct);
    void OnPurchaseFailed(const MobileProduct& product, const StoreProduct& storeProduct, PurchaseFailureReason reason);

    IGameStoreNotifier& _store;
    ISendAnalyticsController& _analytics;
    // Searched by payment feature to learn how many coins a product brings.
    All<IPurchaseProcessor> _sellers;
};
}
