/*
 * Raises FlowStarted when the main window opens or a hold is taken, and tries to end the flow when
 * either goes.
 */
#include "offers/piggy_bank/piggy_bank_flow_end_notifier.h"

#include "engine/base/life.h"

namespace velmora
{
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
    // After one of two holds is released, _holds is 1 and the flow goes on.
    if (!IsInProgress())
        FlowEnded();
}
}
