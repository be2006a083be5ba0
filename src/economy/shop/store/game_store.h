#pragma once

#include "economy/goods/goods_payload.h"
#include "economy/shop/products/mobile_product.h"
#include "engine/container/container.h"
#include "foundation/logging/dravo_logger.h"
#include "foundation/platform/engine_services_initializer.h"
#include "foundation/preferences/player_prefs_repository.h"
#include "services/store.h"

namespace velmora
{
using services::PurchaseFailureReason;
using services::PurchaseProcessingResult;
using services::StoreProduct;

// Gives the player what one feature sells.
class IPurchaseProcessor
{
public:
    virtual ~IPurchaseProcessor() = default;
    virtual PaymentFeatureType SupportedPaymentFeatureType() const = 0;
    // Pending when it can't: then the store comes again with it. Nothing may be given before that.
    virtual PurchaseProcessingResult Process(const MobileProduct& product) = 0;
    // The coins that came with a purchase, or would have come with one that failed.
    virtual int PurchasedCoins(const MobileProduct& /*product*/, bool /*isDelivered*/) const { return 0; }
    // What came with the coins.
    virtual GoodsPayloads PurchasedGoods(const MobileProduct& /*product*/) const { return {}; }
    // The player looks at the offer and wants to know at once that it came to nothing.
    virtual bool IsAwaited() const { return true; }

    // Null when nobody sells that.
    static IPurchaseProcessor* Find(const All<IPurchaseProcessor>& sellers, PaymentFeatureType feature)
    {
        auto seller = std::ranges::find(sellers, feature, &IPurchaseProcessor::SupportedPaymentFeatureType);
        return seller == sellers.end() ? nullptr : *seller;
    }
};

// Where purchases begin.
class IGameStore
{
public:
    virtual ~IGameStore() = default;
    virtual bool IsInitialized() const = 0;
    // Whether a purchase began. Either way one of the events below tells how it ends, never within this call. An error
    // when there is no such product.
    virtual bool BuyItem(const std::string& sku) = 0;
    virtual bool BuyItem(const std::string& packageId, PaymentFeatureType paymentFeatureType) = 0;
};

// What becomes of them.
class IGameStoreNotifier
{
public:
    virtual ~IGameStoreNotifier() = default;

    Event<> Initialized; // prices are known
    Event<PurchaseFailureReason> InitializationFailed;
    Event<> PurchaseInitialized; // one is with the store
    // The player has the goods.
    Event<const MobileProduct&, const StoreProduct&> PurchaseCompleted;
    Event<const MobileProduct&, const StoreProduct&, PurchaseFailureReason> PurchaseFailed;
    // It is paid and can't be delivered now. The store comes again with it, in another run of the game perhaps.
    Event<const MobileProduct&, const StoreProduct&> PurchaseWaits;
};

// Stands between the game and the store that takes the money. What is paid is given exactly once: goods and the note
// that they were given are saved together, and only then the store hears that all is well: until the disk has room for
// them it keeps the purchase.
class GameStore : public IGameStore,
                  public IGameStoreNotifier,
                  public services::IStoreListener,
                  public IInitializable,
                  public IDisposable
{
public:
    GameStore(services::Store& store, EngineServicesInitializer& engineServices, IMobileProductService& products,
              All<IPurchaseProcessor> processors, IPlayerPrefsRepository& preferences, SavedValues* saved,
              CancellationToken lifetimeToken)
        : _store(store)
        , _engineServices(engineServices)
        , _products(products)
        , _processors(std::move(processors))
        , _preferences(preferences)
        , _saved(saved)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    void Initialize() override { Forget(InitializeAsync()); }
    void Dispose() override;

    bool IsInitialized() const override { return _isInitialized; }
    bool BuyItem(const std::string& sku) override;
    bool BuyItem(const std::string& packageId, PaymentFeatureType paymentFeatureType) override;

    void OnInitialized() override;
    void OnInitializeFailed(PurchaseFailureReason reason) override;
    PurchaseProcessingResult ProcessPurchase(const StoreProduct& product) override;
    void OnPurchaseFailed(const StoreProduct& product, PurchaseFailureReason reason) override;

private:
    Task<> InitializeAsync();
    Task<> RefuseAsync(StoreProduct product, PurchaseFailureReason reason);
    bool IsDelivered(const std::string& transactionId) const;
    PurchaseProcessingResult NoteDelivery(const std::string& transactionId);
    PurchaseProcessingResult Process(const MobileProduct& product);

    services::Store& _store;
    EngineServicesInitializer& _engineServices;
    IMobileProductService& _products;
    All<IPurchaseProcessor> _processors;
    IPlayerPrefsRepository& _preferences;
    SavedValues* _saved;
    CancellationToken _lifetimeToken;
    bool _isInitialized = false;
    std::string _asked; // the product that the store was asked for and hasn't answered yet
    DravoLoggerOf<GameStore> _logger;
};
}
