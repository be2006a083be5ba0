/*
 * Leads from the buy click to the broken jar and its contents. The click only starts the purchase;
 * ShowBreak is called separately and runs the breaking window and then the result, while
 * ShowResultLater goes straight to the result.
 */
#include "offers/piggy_bank/piggy_bank_break_controller.h"

#include "ui/presenter_waits.h"

namespace velmora
{
void PiggyBankBreakController::Initialize()
{
    _main.BreakButtonClicked.Add(this, &PiggyBankBreakController::OnBreakButtonClicked);
}

void PiggyBankBreakController::OnBreakButtonClicked()
{
    _store.BuyItem(_main.Shown().PackageId, PaymentFeatureType::PiggyBank);
}

void PiggyBankBreakController::ShowBreak()
{
    auto show = [this](CancellationToken token) { return ShowBreakAsync(std::move(token)); };
    // With the main window open, waiting for a turn would leave the player in front of a jar
    // already paid for.
    if (IsAwaited())
        _turns.ShowAtOnce(show);
    else
        _turns.Show(show, LobbyInitializedActionsQueue::PiggyBankBreakingResult);
}

void PiggyBankBreakController::ShowResultLater()
{
    if (!_reward.IsWaiting())
        return;
    _turns.Show([this](CancellationToken token) { return ShowResultAsync(std::move(token)); },
                LobbyInitializedActionsQueue::PiggyBankBreakingResult);
}

// Whoever doesn't want to break it, or can't, sees all the same what was in it.
Task<> PiggyBankBreakController::ShowBreakAsync(CancellationToken token)
{
    if (!_reward.IsWaiting())
        co_return;
    // Held until this task ends, so the flow doesn't end between the two windows.
    auto hold = _flow.Hold();
    co_await _breaking.TryInstantiateAndOpenWindowAsync(nullptr, {}, token);
    if (_main.IsWindowOpen())
        _main.CloseWindow(true);
    // If the breaking window didn't open there is nothing to wait for, and the result comes next.
    if (_breaking.IsWindowOpen())
        co_await EventWait(_breaking.WindowClosing).Or(_breaking.WindowClosed).Wait(token);
    co_await ShowResultAsync(token);
}

Task<> PiggyBankBreakController::ShowResultAsync(CancellationToken token)
{
    // The player may have taken it meanwhile.
    if (!_reward.IsWaiting())
        co_return;
    auto hold = _flow.Hold();
    co_await _result.ShowAsync(token);
}
}
