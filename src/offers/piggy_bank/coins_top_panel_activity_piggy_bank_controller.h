#pragma once

#include "economy/coins/coins_top_panel_controller.h"
#include "offers/piggy_bank/piggy_bank_flow_end_notifier.h"

namespace velmora
{
// The coins counter makes way for the jar, until the player is done with it.
class CoinsTopPanelActivityPiggyBankController : public IInitializable
{
public:
    CoinsTopPanelActivityPiggyBankController(CoinsTopPanelController& coins, PiggyBankFlowEndNotifier& flow)
        : _coins(coins)
        , _flow(flow)
    {
    }
    void Initialize() override;

private:
    void OnFlowStarted();
    void OnFlowEnded() { _away.Dispose(); }

    CoinsTopPanelController& _coins;
    PiggyBankFlowEndNotifier& _flow;
    Disposable _away;
};
}
