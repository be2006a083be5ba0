/*
 * Declares the window that stands in for a payment, its presenter and the controller that connects
 * it to the store. The product goes in and the answer comes out through one properties object,
 * which AskAsync creates anew for each question. The continue button approves and the fail button
 * declines.
 */
#pragma once

#include "economy/shop/store/game_store.h"
#include "engine/widgets/button.h"
#include "engine/widgets/label.h"
#include "ui/windows/base_window_presenter.h"

namespace velmora
{
// Nothing costs real money here: in place of a bank, this window asks whether a purchase is to succeed.
class FakeStorePurchaseApprovalWindow : public BaseWindow
{
public:
    static void Describe(Fields<FakeStorePurchaseApprovalWindow>& fields);

    Button& FailButton() const { return *_failButton; }
    void SetDescription(const std::string& text) { _description->SetText(text); }

private:
    // Both parts are filled by name from the window's template through Describe.
    Ref<Button> _failButton;
    Ref<Label> _description;
};

// Shared by AskAsync and the open window, so the answer outlives the window's closing.
struct FakeStorePurchaseApprovalWindowProperties : WindowProperties
{
    StoreProduct Product;
    // Starts as Cancelled, so that a window closed without a choice never counts as a purchase.
    services::Store::Answer Answer = services::Store::Answer::Cancelled;
};

class DravoFakeStorePurchaseApprovalWindowPresenter
    : public BaseWindowPresenter<FakeStorePurchaseApprovalWindow, FakeStorePurchaseApprovalWindowProperties>
{
public:
    explicit DravoFakeStorePurchaseApprovalWindowPresenter(UIFrame& frame)
        : BaseWindowPresenter(frame, "FakeStorePurchaseApprovalWindow")
    {
    }
    // Ends only once the window has closed; the product is taken by value as it must last through
    // the wait.
    Task<services::Store::Answer> AskAsync(StoreProduct product);

protected:
    void InitView() override;
    void OnContinueButtonClickApproved() override { Close(services::Store::Answer::Approved); }

private:
    void OnFailed() { Close(services::Store::Answer::Declined); }
    // The common end of both buttons: stores the answer, then closes.
    void Close(services::Store::Answer answer);
};

// Answers the store's stand-in.
class DravoFakeStoreController : public IInitializable
{
public:
    DravoFakeStoreController(services::Store& store, DravoFakeStorePurchaseApprovalWindowPresenter& window)
        : _store(store)
        , _window(window)
    {
    }
    // Sets the store's approve callback, so it must run before the first purchase that is to be
    // asked about.
    void Initialize() override;

private:
    // Neither is owned; both must live as long as the controller uses them.
    services::Store& _store;
    DravoFakeStorePurchaseApprovalWindowPresenter& _window;
};
}
