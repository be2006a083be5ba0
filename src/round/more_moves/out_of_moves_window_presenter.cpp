/*
 * Opens the out-of-moves window with an offer and sells its moves. The content is hidden during
 * the payment and comes back if that fails, so the player can try again or decline.
 */
#include "round/more_moves/out_of_moves_window_presenter.h"

namespace velmora
{
bool OutOfMovesWindowPresenter::TryOpenWindow(const MoreMovesConfig& offer)
{
    auto properties = std::make_shared<OutOfMovesWindowProperties>();
    properties->CoinsActive = true;
    properties->GoalItemsLeft = _record.GoalItemsLeft;
    properties->MoreMovesConfig = offer;
    return BaseWindowPresenter::TryOpenWindow(std::move(properties));
}

void OutOfMovesWindowPresenter::UnsubscribeFromView()
{
    BaseWindowPresenter::UnsubscribeFromView();
    _hideImmediately = false;
    ShowContent(true);
}

Task<> OutOfMovesWindowPresenter::BuyAsync()
{
    auto offer = Properties()->MoreMovesConfig;
    ShowContent(false);
    Disposable again([this] { ShowContent(true); });
    // Must be read before spending: with 500 coins and a price of 900 the window will close
    // without animation.
    _hideImmediately = _user.UserCoins() < offer.CostAmount;
    if (!co_await _coins.TrySpend(offer.CostAmount, PopupOpeningTrigger::OutOfMovesPopup))
        co_return;
    // Paid, so the content stays hidden.
    again.Cancel();
    // The moves must be there before the window closes, because the controller then looks at the
    // shots left.
    _goods.AddMoves(offer.MoreMoveReward);
    BaseWindowPresenter::OnContinueButtonClicked();
}

// Nobody declines what they are paying for.
void OutOfMovesWindowPresenter::ShowContent(bool isShown)
{
    if (auto view = View())
    {
        view->Content().SetActive(isShown);
        view->SetCloseButtonEnabled(isShown);
    }
}
}
