/*
 * Fills the refill popup from the lives, the price and the refill clock, keeps it current through
 * their events, and turns a press on its button into a payment. Paying doesn't close the window
 * itself: the refilled lives come back through OnUserLivesChanged, which closes it and opens the
 * next one.
 */
#include "economy/lives/refill_lives_window_presenter.h"

#include "ui/presenter_waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<RefillLivesWindowView> RefillLivesWindowViewRegistered;
}

void RefillLivesWindowView::Describe(Fields<RefillLivesWindowView>& fields)
{
    fields.Of<BaseWindow>();
    fields("timer", &RefillLivesWindowView::_timer)("livesAmount", &RefillLivesWindowView::_livesAmount);
    fields("refillButtonText", &RefillLivesWindowView::_refillButtonText);
}

// Who has just closed it and wants to play all the same needs it again: it is still on its way out.
Task<bool> RefillLivesWindowPresenter::OpenRefillLivesAsync()
{
    if (auto view = View(); view && !view->IsWindowOpen())
        co_await WaitWindowClosedAsync(*this);
    co_return co_await TryInstantiateAndOpenWindowAsync();
}

void RefillLivesWindowPresenter::InitView()
{
    View()->SetLives(_lives.UserLives());
    View()->SetPrice(_config.RefillPrice());
    ShowTimeLeft();
    Listen(_refill.LifeSpendLastTimeChanged, &RefillLivesWindowPresenter::ShowTimeLeft);
    Listen(_lives.UserLivesChanged, &RefillLivesWindowPresenter::OnUserLivesChanged);
}

// However they came back: bought, by an ad, or with time.
void RefillLivesWindowPresenter::OnUserLivesChanged(int lives, int before)
{
    View()->SetLives(lives);
    // A drop from 3 to 2 only changes the number shown. A rise from 2 to 3 goes on and closes the
    // window, even if more lives are still missing.
    if (lives < before)
        return;
    CloseWindow(true);
    Forget(_livesFull.OpenAsync());
}

Task<> RefillLivesWindowPresenter::PayAsync()
{
    // Read once, so that the check and the spending use the same price.
    int price = _config.RefillPrice();
    if (_user.UserCoins() >= price)
    {
        // Spending can still fail after the check above, so the lives wait for its answer.
        if (co_await _coins.TrySpend(price, PopupOpeningTrigger::RefillLivesPopup, GoodsChangeReason::CurrencyConvert,
                                     GoodsChangeSubReason::BuyLivesCoins))
            _lives.Refill();
    }
    else if (_purchaseRequestInvoker)
        _purchaseRequestInvoker->RequestPurchase(PopupOpeningTrigger::RefillLivesPopup);
    else
        OnCloseButtonClickApproved();
}

void RefillLivesWindowPresenter::OnCloseButtonClickApproved()
{
    // PayAsync comes here too, when coins are short and there is no purchase invoker.
    BaseWindowPresenter::OnCloseButtonClickApproved();
    RefillCanceled();
}
}
