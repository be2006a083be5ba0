#pragma once

#include "engine/data/json.h"
#include "engine/events/event.h"
#include "engine/tasks/task.h"
#include "engine/text/decimal.h"
#include "services/service_switches.h"

#include <filesystem>
#include <functional>
#include <string>
#include <vector>

namespace services
{
// Something that the store sells.
struct StoreProduct
{
    std::string id;
    engine::Decimal price;
    std::string currency;
    bool isAvailable = true;
    std::string transactionId; // of the purchase that is being delivered
    std::string receipt;
};

enum class PurchaseFailureReason : int
{
    PurchasingUnavailable = 0,
    ExistingPurchasePending = 1,
    ProductUnavailable = 2,
    SignatureInvalid = 3,
    UserCancelled = 4,
    PaymentDeclined = 5,
    DuplicateTransaction = 6,
    Unknown = 7
};

// Whether the buyer has got what was paid for.
enum class PurchaseProcessingResult : int
{
    Complete = 0,
    Pending = 1
};

// Who sells: the game. Nothing of this is ever called inside one of its own calls to the store.
class IStoreListener
{
public:
    virtual ~IStoreListener() = default;
    virtual void OnInitialized() = 0;
    virtual void OnInitializeFailed(PurchaseFailureReason reason) = 0;
    // The product is paid. It is delivered again, after a restart too, until this says Complete.
    virtual PurchaseProcessingResult ProcessPurchase(const StoreProduct& product) = 0;
    virtual void OnPurchaseFailed(const StoreProduct& product, PurchaseFailureReason reason) = 0;
};

// Stands in for the store that takes the money: it asks somebody on this machine to approve a purchase, and keeps what
// is paid and not delivered yet in a file.
class Store
{
public:
    enum class Answer
    {
        Approved,
        Declined,
        Cancelled
    };
    // Asks the player. Without anybody to ask, nothing can be bought.
    std::function<engine::Task<Answer>(StoreProduct product)> approve;
    ServiceSwitches switches{"Store"};

    explicit Store(std::filesystem::path file);

    // The listener is told of paid products from then on, until it leaves.
    void Initialize(std::vector<StoreProduct> products, IStoreListener& listener);
    void Leave(IStoreListener& listener);
    const StoreProduct* Find(std::string_view id) const;
    void Buy(const std::string& id);

private:
    struct Paid
    {
        std::string product;
        std::string transaction;
    };
    engine::Task<> StartAsync();
    engine::Task<> BuyAsync(StoreProduct product);
    engine::Task<bool> AnswersAsync() const;
    void Deliver(const Paid& paid);
    bool TrySave() const;

    std::filesystem::path _file;
    std::vector<StoreProduct> _products;
    std::vector<Paid> _paid;
    IStoreListener* _listener = nullptr;
    int _listenersSoFar = 0;
    bool _isBuying = false;
};
}
