/*
 * Holds back the failure of a level that is out of shots while the player is offered more for
 * coins. OnOutOfShots decides whether there is an offer to make, and OfferAsync locks the failure,
 * opens the window and waits for it to close. What counts then is the number of shots, not which
 * button closed the window.
 */
#include "round/more_moves/out_of_moves_window_controller.h"

#include "engine/base/log.h"
#include "ui/presenter_waits.h"

namespace velmora
{
void OutOfMovesWindowController::Initialize()
{
    _failures.Subscribe(LevelFailConditionType::OutOfShots,
                        [this](IDeferredInvocation& failing) { OnOutOfShots(failing); });
    _levelController.LevelFailingCancelled.Add(this, &OutOfMovesWindowController::OnLevelFailingCancelled);
}

void OutOfMovesWindowController::OnOutOfShots(IDeferredInvocation& failing)
{
    if (_level.ShotsLeft() > 0)
        return;
    auto offer = _offers.FirstOrDefault(CostType::Coins);
    if (!offer)
        return;
    // Too few coins rule out the offer only when there are no payments.
    if (!_payments && _user.UserCoins() < offer->CostAmount)
        return LogInfo("Payments is off. Not enough coins to buy moves. Failing");
    _failing = &failing;
    Forget(OfferAsync(*offer));
}

// Somebody else has rescued the level.
void OutOfMovesWindowController::OnLevelFailingCancelled()
{
    // Taking _failing away also tells OfferAsync, which resumes when the window closes, not to
    // restore the level a second time.
    if (std::exchange(_failing, nullptr) && _presenter.IsWindowOpen())
        _presenter.CloseWindow(true);
}

// Whatever happens to the window, the hold goes, and the level ends or goes on.
Task<> OutOfMovesWindowController::OfferAsync(MoreMovesConfig offer)
{
    auto hold = _failing->Lock();
    if (!_presenter.TryOpenWindow(offer))
        co_return;
    co_await WaitWindowClosedAsync(_presenter, _lifetimeToken);
    auto* failing = std::exchange(_failing, nullptr);
    if (failing && _level.ShotsLeft() > 0)
    {
        _level.LevelRestore();
        failing->Cancel();
    }
    // Released before the event, so listeners hear of it when this hold is gone.
    hold.Dispose();
    OutOfMovesWindowCloseHandled();
}
}
