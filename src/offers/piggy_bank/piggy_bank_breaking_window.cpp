/*
 * Runs the two windows for a paid jar. In the first, each tap on the button moves a counter that
 * plays the crack effects in turn, and then a spill effect closes the window. The second shows the
 * coins as a gift and calls Give on the reward. The first window only reads its PiggyBankReward.
 */
#include "offers/piggy_bank/piggy_bank_breaking_window.h"

#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<PiggyBankBreakingWindow> PiggyBankBreakingWindowRegistered;
const RegisterComponent<PiggyBankBreakingResultWindow> PiggyBankBreakingResultWindowRegistered;
}

void PiggyBankBreakingWindow::Describe(Fields<PiggyBankBreakingWindow>& fields)
{
    fields.Of<BaseWindow>();
    fields("breakButton", &PiggyBankBreakingWindow::_breakButton)("jar", &PiggyBankBreakingWindow::_jar);
    fields("crackedStages", &PiggyBankBreakingWindow::_crackedStages);
    fields("spillEffect", &PiggyBankBreakingWindow::_spillEffect);
}

void PiggyBankBreakingWindowController::InitView()
{
    // A count left from an earlier view would skip crack stages.
    _breakStage = 0;
    auto* config = _config.Config();
    // Without a config the coins serve as their own maximum, so the jar looks full.
    View()->Jar().Fill(_reward.Coins(), config ? config->MaxCoins : _reward.Coins());
    Listen(View()->BreakButton().Clicked, &PiggyBankBreakingWindowController::OnBreakClicked);
}

void PiggyBankBreakingWindowController::OnBreakClicked()
{
    // With three stages, taps 1 to 3 play effects 0 to 2 and the fourth starts the spill. Later
    // taps match neither branch, so the spill can't start twice.
    int stage = _breakStage++;
    if (stage < View()->Stages())
        View()->PlayBreakEffect(stage);
    else if (stage == View()->Stages())
        Forget(SpillAsync());
}

Task<> PiggyBankBreakingWindowController::SpillAsync()
{
    co_await Attempt("The piggy bank spills", View()->SpillAsync());
    // The window may have been closed while the effect was playing.
    if (IsWindowOpen())
        CloseWindow(true);
}

void PiggyBankBreakingResultWindow::Describe(Fields<PiggyBankBreakingResultWindow>& fields)
{
    fields.Of<GiftWindow>();
    fields("coins", &PiggyBankBreakingResultWindow::_coins)("infoButton", &PiggyBankBreakingResultWindow::_infoButton);
}

Task<> PiggyBankBreakingResultWindowController::ShowAsync(CancellationToken token)
{
    co_await OfferAsync(std::make_shared<GiftProperties>(_reward.Goods(), [this] { _reward.Give(); }),
                        std::move(token));
}

void PiggyBankBreakingResultWindowController::InitView()
{
    GiftPresenter::InitView();
    // A cast to a reference throws std::bad_cast if the view is of another type.
    auto& window = dynamic_cast<PiggyBankBreakingResultWindow&>(*View());
    window.SetRewardedCoinsLabel(_reward.Coins());
    Listen(window.InfoButton().Clicked, &PiggyBankBreakingResultWindowController::OnInfoClicked);
}

void PiggyBankBreakingResultWindowController::OnCloseButtonClicked()
{
    Tell("The piggy bank's coins are given", [this] { _reward.Give(); });
    GiftPresenter::OnCloseButtonClicked();
}
}
