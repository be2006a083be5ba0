#pragma once

#include "economy/shop/store/game_store.h"
#include "offers/piggy_bank/piggy_bank_breaking_window.h"
#include "offers/piggy_bank/piggy_bank_flow_end_notifier.h"
#include "ui/lobby/popup_turns.h"

namespace velmora
{
// Sells the jar, and once it is paid lets the player break it and shows what was in it.
class PiggyBankBreakController : public IInitializable
{
public:
    PiggyBankBreakController(PiggyBankMainWindowController& main, PiggyBankBreakingWindowController& breaking,
                             PiggyBankBreakingResultWindowController& result, const PiggyBankReward& reward,
                             PiggyBankFlowEndNotifier& flow, IGameStore& store, PopupTurns& turns)
        : _main(main)
        , _breaking(breaking)
        , _result(result)
        , _reward(reward)
        , _flow(flow)
        , _store(store)
        , _turns(turns)
    {
    }
    void Initialize() override;
    bool IsAwaited() const { return _main.IsWindowOpen(); }
    // At once where the player looks at the jar, else in its turn.
    void ShowBreak();
    // If anything still waits from an earlier time.
    void ShowResultLater();

private:
    void OnBreakButtonClicked();
    Task<> ShowBreakAsync(CancellationToken token);
    Task<> ShowResultAsync(CancellationToken token);

    PiggyBankMainWindowController& _main;
    PiggyBankBreakingWindowController& _breaking;
    PiggyBankBreakingResultWindowController& _result;
    const PiggyBankReward& _reward;
    PiggyBankFlowEndNotifier& _flow;
    IGameStore& _store;
    PopupTurns& _turns;
};
}
