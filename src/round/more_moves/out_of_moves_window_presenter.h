/*
 * Stands between the out-of-moves window and the purchase. An offer goes in through TryOpenWindow,
 * and the continue button starts a payment that runs on its own.
 */
#pragma once

#include "economy/coins/coins_provider.h"
#include "foundation/sound/sound_names.h"
#include "level/records/levels_model.h"
#include "round/more_moves/out_of_moves_goods_applier.h"
#include "round/more_moves/out_of_moves_window.h"
#include "ui/windows/base_window_presenter.h"

namespace velmora
{
// Sells moves. Who wants to warn before the player declines holds or vetoes CloseButtonClicked.
class OutOfMovesWindowPresenter : public BaseWindowPresenter<OutOfMovesWindow, OutOfMovesWindowProperties>
{
public:
    OutOfMovesWindowPresenter(UIFrame& frame, CoinsProvider& coins, OutOfMovesGoodsApplier& goods,
                              const IUserModel& user, const LevelsModel& record)
        : BaseWindowPresenter(frame, OutOfMovesWindow::Id)
        , _coins(coins)
        , _goods(goods)
        , _user(user)
        , _record(record)
    {
    }

    bool TryOpenWindow(const MoreMovesConfig& offer);
    std::string OpeningSound() const override { return SoundNames::BuyMoreMoves; }
    // The wish to animate is overruled if the coins didn't cover the price when the player last
    // pressed continue.
    void CloseWindow(bool animate) override { BaseWindowPresenter::CloseWindow(animate && !_hideImmediately); }
    // Locks are not counted: one unlock enables the button, however often it was locked. Without a
    // view neither call does anything.
    void LockCloseButton() { SetCloseButtonEnabled(false); }
    void UnlockCloseButton() { SetCloseButtonEnabled(true); }

protected:
    void UnsubscribeFromView() override;
    // The base handler is not called here; BuyAsync calls it once the coins are spent.
    void OnContinueButtonClicked() override { Forget(BuyAsync()); }

private:
    Task<> BuyAsync();
    void ShowContent(bool isShown);
    void SetCloseButtonEnabled(bool enabled)
    {
        if (auto view = View())
            view->SetCloseButtonEnabled(enabled);
    }

    CoinsProvider& _coins;
    OutOfMovesGoodsApplier& _goods;
    const IUserModel& _user;
    const LevelsModel& _record;
    // Set anew by each BuyAsync and reset when the presenter lets go of the view.
    bool _hideImmediately = false; // the player comes from another page
};
}
