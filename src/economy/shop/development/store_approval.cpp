/*
 * Lets a person decide the outcome of a purchase in the fake store. Initialize hooks the window
 * into the store's approve callback; each call opens the window with the product, waits until it
 * closes and returns the answer left in the shared properties.
 */
#include "economy/shop/development/store_approval.h"

#include "ui/presenter_waits.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
const RegisterComponent<FakeStorePurchaseApprovalWindow> FakeStorePurchaseApprovalWindowRegistered;
}

void FakeStorePurchaseApprovalWindow::Describe(Fields<FakeStorePurchaseApprovalWindow>& fields)
{
    fields.Of<BaseWindow>();
    fields("failButton", &FakeStorePurchaseApprovalWindow::_failButton);
    fields("description", &FakeStorePurchaseApprovalWindow::_description);
}

Task<services::Store::Answer> DravoFakeStorePurchaseApprovalWindowPresenter::AskAsync(StoreProduct product)
{
    auto properties = std::make_shared<FakeStorePurchaseApprovalWindowProperties>();
    properties->Product = std::move(product);
    co_await InstantiateAndOpenWindowAsync(properties);
    co_await WaitWindowClosedAsync(*this);
    // Closing by neither button leaves the default answer, Cancelled.
    co_return properties->Answer;
}

void DravoFakeStorePurchaseApprovalWindowPresenter::InitView()
{
    auto& product = Properties()->Product;
    // The id stands on the first line, the price and currency on the second.
    View()->SetDescription(fmt::format("{}\n{} {}", product.id, product.price.ToText(), product.currency));
    Listen(View()->FailButton().Clicked, &DravoFakeStorePurchaseApprovalWindowPresenter::OnFailed);
}

void DravoFakeStorePurchaseApprovalWindowPresenter::Close(services::Store::Answer answer)
{
    // The answer must be stored before the window closes, because closing is what lets AskAsync go
    // on and read it.
    Properties()->Answer = answer;
    CloseWindow(true);
}

void DravoFakeStoreController::Initialize()
{
    // The callback captures the window and not this controller, so a call needs only the window.
    _store.approve = [window = Ref(&_window)](StoreProduct product) { return window->AskAsync(std::move(product)); };
}
}
