/*
 * Takes purchases from the player's press to the delivered goods. BuyItem hands a sku to the
 * store, which answers later through ProcessPurchase or OnPurchaseFailed; a refusal made here goes
 * through OnPurchaseFailed as well, so listeners hear of both in the same way. ProcessPurchase
 * gives the goods through the feature's processor, writes down the transaction id, saves, and only
 * then answers Complete. Any other answer is Pending, which leaves the purchase with the store to
 * be brought again, and the list of ids keeps the goods from being given twice.
 */
#include "economy/shop/store/game_store.h"

#include "engine/base/enum_names.h"
#include "engine/tasks/waits.h"
#include "engine/text/text.h"

namespace velmora
{
namespace
{
constexpr auto DeliveredKey = "Store.DeliveredTransactions";
constexpr std::size_t DeliveredToRemember = 50;
}

Task<> GameStore::InitializeAsync()
{
    auto isReady = [this] { return _products.IsInitialized() && _engineServices.Initialized(); };
    // The store is set up from the product list, so that has to be loaded first, and the engine
    // services have to be running.
    if (!isReady())
        co_await WaitUntil(isReady, _lifetimeToken);
    std::vector<StoreProduct> products;
    for (auto& product : _products.AllItems())
        products.push_back({.id = product.Sku, .price = product.BaseCostIls, .currency = "USD"});
    _store.Initialize(std::move(products), *this);
}

void GameStore::Dispose()
{
    _isInitialized = false;
    _store.Leave(*this);
}

void GameStore::OnInitialized()
{
    _logger.Debug("Initialized");
    _isInitialized = true;
    // The loop runs over a copy, so setting a price may change the service's own list without
    // upsetting it. A product the store doesn't know keeps the price it had.
    for (auto& product : std::vector(_products.AllItems()))
        if (auto* known = _store.Find(product.Sku))
            _products.SetNativePrice(product.Sku, known->price, known->currency);
    // Comes last, so listeners find the store's prices in place and can already buy.
    Initialized();
}

void GameStore::OnInitializeFailed(PurchaseFailureReason reason)
{
    _logger.Error("Initialize failed, error=\"{}\"", EnumName(reason));
    InitializationFailed(reason);
}

bool GameStore::BuyItem(const std::string& packageId, PaymentFeatureType paymentFeatureType)
{
    auto* product = _products.GetItemForFeature(packageId, paymentFeatureType);
    if (!product)
        throw std::invalid_argument("wrong item to buy");
    return BuyItem(std::string(product->Sku));
}

bool GameStore::BuyItem(const std::string& sku)
{
    if (!_products.GetItemBySku(sku))
        throw std::invalid_argument("wrong item to buy");
    if (!_isInitialized)
    {
        _logger.Warning("BuyProductID FAIL. Not initialized.");
        // The refusal is told in the next frame, after the caller has its false.
        Forget(RefuseAsync({.id = sku}, PurchaseFailureReason::PurchasingUnavailable));
        return false;
    }
    auto* product = _store.Find(sku);
    if (!product || !product->isAvailable)
    {
        _logger.Info(
            "BuyProductID: FAIL. Not purchasing product, either is not found or is not available for purchase");
        Forget(RefuseAsync({.id = sku}, PurchaseFailureReason::ProductUnavailable));
        return false;
    }
    // Whoever presses twice wants it once.
    if (_asked == sku)
        return true;
    // Set before the store is called: if it answered within Buy, a later assignment would leave
    // the sku here for good, and each further press for it would be ignored.
    _asked = sku;
    _logger.Info("Purchasing product asynchronously: '{}'", sku);
    _store.Buy(sku);
    PurchaseInitialized();
    return true;
}

// As the store would: the player hears of it, and whoever waits for the purchase goes on.
Task<> GameStore::RefuseAsync(StoreProduct product, PurchaseFailureReason reason)
{
    co_await NextFrame(_lifetimeToken);
    OnPurchaseFailed(product, reason);
}

PurchaseProcessingResult GameStore::ProcessPurchase(const StoreProduct& storeProduct)
{
    _logger.Info("ProcessPurchase: PASS. Product: '{}'", storeProduct.id);
    // Cleared whatever comes of the delivery, so the player can ask for the product again.
    if (_asked == storeProduct.id)
        _asked.clear();
    // The program ended after the goods were given, before the store heard of it.
    if (IsDelivered(storeProduct.transactionId))
        return NoteDelivery(storeProduct.transactionId);
    auto* known = _products.GetItemBySku(storeProduct.id);
    if (!known)
    {
        _logger.Error("Ups. We've bought not listed item");
        return PurchaseProcessingResult::Pending;
    }
    // A copy, since delivery and listeners may change the list that the pointer leads into.
    auto product = *known;
    if (Process(product) == PurchaseProcessingResult::Pending)
    {
        _logger.Warning("What was paid has to wait, product=\"{}\", package=\"{}\"", product.Sku, product.PackageId);
        Tell("A purchase has to wait", PurchaseWaits, product, storeProduct);
        return PurchaseProcessingResult::Pending;
    }
    // The note is saved before anyone is told. The result can be Pending although the goods are
    // given; the store then comes again and the check for delivered ids above ends it.
    auto result = NoteDelivery(storeProduct.transactionId);
    Tell("A purchase is delivered", PurchaseCompleted, product, storeProduct);
    return result;
}

PurchaseProcessingResult GameStore::Process(const MobileProduct& product)
{
    auto* processor = IPurchaseProcessor::Find(_processors, product.PaymentFeatureType);
    if (!processor)
    {
        _logger.Error("{} is not supported, {}=\"{}\"", "PaymentFeatureType", "PaymentFeatureType",
                      EnumName(product.PaymentFeatureType));
        return PurchaseProcessingResult::Pending;
    }
    try
    {
        return processor->Process(product);
    }
    catch (...)
    {
        // An error counts as not delivered, so the purchase stays with the store instead of being
        // lost.
        _logger.Error("A purchase can't be delivered: {}", Describe(std::current_exception()));
        return PurchaseProcessingResult::Pending;
    }
}

bool GameStore::IsDelivered(const std::string& transactionId) const
{
    auto text = _preferences.GetString(DeliveredKey, "");
    auto known = Split(text, ',');
    return std::ranges::find(known, transactionId) != known.end();
}

// With the goods, in one go, before the store hears of it.
PurchaseProcessingResult GameStore::NoteDelivery(const std::string& transactionId)
{
    auto text = _preferences.GetString(DeliveredKey, "");
    auto known = Split(text, ',');
    std::string ids = transactionId;
    // The newest id goes first and at most fifty earlier ones follow, so the text can't grow
    // forever. An id already in it moves to the front: noting B in "A,B,C" gives "B,A,C". The loop
    // ends at an empty piece, so a list with nothing in it adds no comma.
    for (std::size_t i = 0; i < std::min(known.size(), DeliveredToRemember) && !known[i].empty(); i++)
        if (known[i] != transactionId)
            ids += "," + std::string(known[i]);
    _preferences.SetString(DeliveredKey, ids);
    if (_saved)
        _saved->SaveToDisk();
    // Without saved values there is no disk to wait for, and the purchase is complete at once.
    return !_saved || _saved->IsSaved() ? PurchaseProcessingResult::Complete : PurchaseProcessingResult::Pending;
}

void GameStore::OnPurchaseFailed(const StoreProduct& storeProduct, PurchaseFailureReason reason)
{
    _logger.Info("Purchase failed, product=\"{}\", failureReason=\"{}\"", storeProduct.id, EnumName(reason));
    if (_asked == storeProduct.id)
        _asked.clear();
    // A product that isn't listed ends with the log line above, as there is nothing to tell
    // listeners about.
    if (auto* known = _products.GetItemBySku(storeProduct.id))
        PurchaseFailed(MobileProduct(*known), storeProduct, reason);
}
}
