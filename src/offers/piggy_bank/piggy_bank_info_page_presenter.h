/*
 * Opens one info window for the info buttons of two others, the main window and the breaking
 * result. Initialize connects both events to the same handler, so neither button opens it before
 * that call.
 */
#pragma once

#include "offers/piggy_bank/piggy_bank_breaking_window.h"
#include "offers/piggy_bank/piggy_bank_main_window.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// Says how jars work, whenever a window with one is asked.
class PiggyBankInfoPagePresenter : public BaseWindowPresenter<>, public IInitializable
{
public:
    PiggyBankInfoPagePresenter(UIFrame& frame, PiggyBankMainWindowController& main,
                               PiggyBankBreakingResultWindowController& result)
        : BaseWindowPresenter(frame, ScreenIds::PiggyBankInfoWindow)
        , _main(main)
        , _result(result)
    {
    }
    void Initialize() override
    {
        _main.InfoButtonClicked.Add(this, &PiggyBankInfoPagePresenter::Show);
        _result.InfoButtonClicked.Add(this, &PiggyBankInfoPagePresenter::Show);
    }

private:
    // An event handler can't wait, so the opening task is left to run by itself.
    void Show() { Forget(TryInstantiateAndOpenWindowAsync()); }

    PiggyBankMainWindowController& _main;
    PiggyBankBreakingResultWindowController& _result;
};
}
