#include "offers/piggy_bank/piggy_bank_break_controller.h"

#include "engine/base/life.h"
#include "ui/presenter_waits.h"

namespace velmora
{
// ---- When it is over

void PiggyBankFlowEndNotifier::Initialize()
{
    _main.WindowOpening.Add(this, &PiggyBankFlowEndNotifier::OnWindowOpening);
    _main.WindowClosed.Add(this, &PiggyBankFlowEndNotifier::EndIfOver);
}

Disposable PiggyBankFlowEndNotifier::Hold()
{
    _holds++;
    FlowStarted();
    return Disposable(WhileAlive(this,
                                 [this]
                                 {
                                     _holds--;
                                     EndIfOver();
                                 }));
}

void PiggyBankFlowEndNotifier::EndIfOver()
{
    if (!IsInProgress())
        FlowEnded();
}

// ---- Breaking it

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
    auto hold = _flow.Hold();
    co_await _breaking.TryInstantiateAndOpenWindowAsync(nullptr, {}, token);
    if (_main.IsWindowOpen())
        _main.CloseWindow(true);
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

// ---- Once it is paid

PurchaseProcessingResult PiggyBankPurchaseProcessor::Process(const MobileProduct& product)
{
    // Coins of an earlier jar may still wait for the player.
    _reward.Give();
    auto* sold = _config.FindByPackage(product.PackageId);
    auto* next = _config.Config() ? _config.Config() : sold;
    _model.SetLastBreak(_model.Coins(), sold ? sold->GoodsBundleId : "", product.BaseCostIls.ToDouble());
    _model.SetCoins(next ? next->RefillCoins : 0);
    // From here on it is delivered, whatever the player gets to see of it.
    Tell("A piggy bank is broken", [this] { _breaking->ShowBreak(); });
    return PurchaseProcessingResult::Complete;
}

int PiggyBankPurchaseProcessor::PurchasedCoins(const MobileProduct&, bool isDelivered) const
{
    return isDelivered ? _reward.Coins() : _model.Coins();
}

// ---- The coins counter

void CoinsTopPanelActivityPiggyBankController::Initialize()
{
    _flow.FlowStarted.Add(this, &CoinsTopPanelActivityPiggyBankController::OnFlowStarted);
    _flow.FlowEnded.Add(this, &CoinsTopPanelActivityPiggyBankController::OnFlowEnded);
}

void CoinsTopPanelActivityPiggyBankController::OnFlowStarted()
{
    if (!_away)
        _away = _coins.StepBack();
}
}
