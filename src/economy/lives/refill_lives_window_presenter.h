/*
 * Declares the popup that sells lives, in three parts: an interface for those who only open it and
 * hear of a refusal, a view that puts values into widgets, and a presenter that joins both to the
 * models. The view knows no model; the presenter pushes lives, price and time into it.
 */
#pragma once

#include "economy/coins/coins_provider.h"
#include "economy/lives/lives_full_window_presenter.h"
#include "economy/lives/refill_lives_model.h"
#include "engine/text/numbers.h"
#include "ui/parts/countdown.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// Offers lives to somebody who is short of them.
class IRefillLivesWindowController
{
public:
    virtual ~IRefillLivesWindowController() = default;

    Event<> RefillCanceled; // the player went without

    // Whether the window opened.
    virtual Task<bool> OpenRefillLivesAsync() = 0;
};

class RefillLivesWindowView : public BaseWindow
{
public:
    static void Describe(Fields<RefillLivesWindowView>& fields);

    // Handed out whole, so that the presenter sets the time on it directly.
    Countdown& Timer() const { return *_timer; }
    void SetLives(int lives) { _livesAmount->SetText(std::to_string(lives)); }
    void SetPrice(int price) { _refillButtonText->SetText(WithThousands(price)); }

private:
    // Filled under the names given in Describe. The methods above use them without a test, so they
    // must be bound before the first call.
    Ref<Countdown> _timer;
    Ref<Label> _livesAmount;
    Ref<Label> _refillButtonText;
};

class RefillLivesWindowPresenter : public BaseWindowPresenter<RefillLivesWindowView>,
                                   public IRefillLivesWindowController
{
public:
    RefillLivesWindowPresenter(UIFrame& frame, ILivesModel& lives, LivesFullWindowPresenter& livesFull,
                               IUserModel& user, CoinsProvider& coins, const ILivesConfig& config,
                               IPurchaseRequestInvoker* purchaseRequestInvoker, IRefillLivesModel& refill)
        : BaseWindowPresenter(frame, ScreenIds::RefillLivesPopup)
        , _lives(lives)
        , _livesFull(livesFull)
        , _user(user)
        , _coins(coins)
        , _config(config)
        , _purchaseRequestInvoker(purchaseRequestInvoker)
        , _refill(refill)
    {
    }

    Task<bool> OpenRefillLivesAsync() override;

protected:
    void InitView() override;
    // The button's handler can't wait for a task, so the payment runs on by itself.
    void OnContinueButtonClickApproved() override { Forget(PayAsync()); }
    void OnCloseButtonClickApproved() override;

private:
    // Passes on the time left at this moment. It is called when the view is set up and again
    // whenever the start of the wait changes.
    void ShowTimeLeft() { View()->Timer().SetTimeLeft(_refill.LifeRefillTimeLeft()); }
    void OnUserLivesChanged(int lives, int before);
    Task<> PayAsync();

    ILivesModel& _lives;
    LivesFullWindowPresenter& _livesFull;
    IUserModel& _user;
    CoinsProvider& _coins;
    const ILivesConfig& _config;
    // May be null: then a player without enough coins is treated as one who closes the popup.
    IPurchaseRequestInvoker* _purchaseRequestInvoker;
    IRefillLivesModel& _refill;
};
}
