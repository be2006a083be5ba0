/*
 * Makes the coins counter step back when the piggy bank flow starts, and lets it return when the
 * flow ends.
 */
#include "offers/piggy_bank/coins_top_panel_activity_piggy_bank_controller.h"

namespace velmora
{
void CoinsTopPanelActivityPiggyBankController::Initialize()
{
    _flow.FlowStarted.Add(this, &CoinsTopPanelActivityPiggyBankController::OnFlowStarted);
    _flow.FlowEnded.Add(this, &CoinsTopPanelActivityPiggyBankController::OnFlowEnded);
}

void CoinsTopPanelActivityPiggyBankController::OnFlowStarted()
{
    // A second start keeps the first hold.
    if (!_away)
        _away = _coins.StepBack();
}
}
