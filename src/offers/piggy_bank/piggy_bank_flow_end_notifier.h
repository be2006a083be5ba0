#pragma once

#include "offers/piggy_bank/piggy_bank_main_window.h"

namespace velmora
{
// Knows when the player is done with the jar: they have closed its window, or taken what was in it.
class PiggyBankFlowEndNotifier : public IInitializable
{
public:
    explicit PiggyBankFlowEndNotifier(PiggyBankMainWindowController& main)
        : _main(main)
    {
    }

    Event<> FlowStarted;
    Event<> FlowEnded;

    void Initialize() override;
    bool IsInProgress() const { return _holds || _main.IsWindowOpen(); }
    // The flow goes on at least until the result is disposed, whichever windows close meanwhile.
    [[nodiscard]] Disposable Hold();

private:
    void OnWindowOpening() { FlowStarted(); }
    void EndIfOver();

    PiggyBankMainWindowController& _main;
    int _holds = 0;
};
}
