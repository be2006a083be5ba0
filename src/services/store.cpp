#include "services/store.h"

#include "engine/base/log.h"
#include "engine/outside/files.h"
#include "engine/outside/ids.h"
#include "engine/tasks/waits.h"

#include <algorithm>

namespace services
{
using namespace engine;

Store::Store(std::filesystem::path file)
    : _file(std::move(file))
{
    if (std::filesystem::exists(_file))
        try
        {
            for (const Json& paid : Json::Parse(ReadText(_file), _file.string()).Items())
                _paid.push_back({paid.Get<std::string>("product"), paid.Get<std::string>("transaction")});
        }
        catch (const std::exception& error)
        {
            LogError("The store's list of paid products can't be read: {}", error.what());
        }
}

bool Store::TrySave() const
{
    Json::ItemList list;
    for (auto& [product, transaction] : _paid)
        list.push_back(Json::Object({{"product", product}, {"transaction", transaction}}));
    try
    {
        WriteFile(_file, Json(std::move(list)).Write());
        return true;
    }
    catch (const std::exception& error)
    {
        LogError("The store's list of paid products can't be written: {}", error.what());
        return false;
    }
}

void Store::Initialize(std::vector<StoreProduct> products, IStoreListener& listener)
{
    _products = std::move(products);
    _listener = &listener;
    _listenersSoFar++;
    Forget(StartAsync());
}

void Store::Leave(IStoreListener& listener)
{
    if (_listener == &listener)
        _listener = nullptr;
}

const StoreProduct* Store::Find(std::string_view id) const
{
    auto found = std::ranges::find(_products, id, &StoreProduct::id);
    return found == _products.end() ? nullptr : &*found;
}

Task<> Store::StartAsync()
{
    int listener = _listenersSoFar;
    auto isThere = [&] { return _listener && _listenersSoFar == listener; };
    bool answers = co_await AnswersAsync();
    if (!isThere())
        co_return;
    if (!answers || _products.empty())
        co_return _listener->OnInitializeFailed(PurchaseFailureReason::PurchasingUnavailable);
    _listener->OnInitialized();
    for (auto& paid : std::vector(_paid))
        if (isThere())
            Deliver(paid);
}

Task<bool> Store::AnswersAsync() const
{
    co_await NextFrame();
    try
    {
        co_await switches.CheckAsync();
        co_return true;
    }
    catch (const std::runtime_error& error)
    {
        LogInfo("{}", error.what());
        co_return false;
    }
}

void Store::Buy(const std::string& id)
{
    auto* product = Find(id);
    Forget(BuyAsync(product ? *product : StoreProduct{.id = id, .isAvailable = false}));
}

Task<> Store::BuyAsync(StoreProduct product)
{
    bool answers = co_await AnswersAsync();
    auto fail = [&](PurchaseFailureReason reason)
    {
        if (_listener)
            _listener->OnPurchaseFailed(product, reason);
    };
    if (!product.isAvailable)
        co_return fail(PurchaseFailureReason::ProductUnavailable);
    if (!answers || !approve)
        co_return fail(PurchaseFailureReason::PurchasingUnavailable);
    if (_isBuying || std::ranges::find(_paid, product.id, &Paid::product) != _paid.end())
        co_return fail(PurchaseFailureReason::ExistingPurchasePending);
    _isBuying = true;
    auto answer = Answer::Cancelled;
    try
    {
        answer = co_await approve(product);
    }
    catch (const OperationCancelled&)
    {
    }
    catch (...)
    {
        LogError("Nobody could be asked to approve a purchase: {}", Describe(std::current_exception()));
    }
    _isBuying = false;
    if (answer != Answer::Approved)
        co_return fail(answer == Answer::Declined ? PurchaseFailureReason::Unknown
                                                  : PurchaseFailureReason::UserCancelled);
    // From here on it is paid, whatever happens to this program.
    Paid paid{product.id, Guid::Random().ToText()};
    _paid.push_back(paid);
    if (!TrySave())
    {
        // Nobody pays for what could be forgotten.
        std::erase_if(_paid, [&](auto& one) { return one.transaction == paid.transaction; });
        co_return fail(PurchaseFailureReason::PurchasingUnavailable);
    }
    co_await NextFrame();
    // A new listener may have got it by now.
    if (std::ranges::find(_paid, paid.transaction, &Paid::transaction) != _paid.end())
        Deliver(paid);
}

void Store::Deliver(const Paid& paid)
{
    auto* known = Find(paid.product);
    if (!known)
        LogWarning("\"{}\" is paid, and nobody sells it any more", paid.product);
    if (!_listener || !known)
        return;
    auto product = *known;
    product.transactionId = paid.transaction;
    product.receipt = Json::Object({{"Store", "Stand-in"}, {"TransactionID", paid.transaction}}).Write();
    if (_listener->ProcessPurchase(product) == PurchaseProcessingResult::Pending)
        return;
    std::erase_if(_paid, [&](auto& one) { return one.transaction == paid.transaction; });
    TrySave(); // else it comes again in the next run, which knows that it has it
}
}
