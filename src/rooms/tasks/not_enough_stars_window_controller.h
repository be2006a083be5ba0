#pragma once

#include "engine/events/signal_bus.h"
#include "foundation/signals/project_signals.h"
#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// Sends players who are short of stars to where stars are won: the next level.
class NotEnoughStarsWindowController : public BaseWindowPresenter<>
{
public:
    NotEnoughStarsWindowController(UIFrame& frame, SignalBus& signalBus)
        : BaseWindowPresenter(frame, ScreenIds::NotEnoughStarsWindow)
        , _signalBus(signalBus)
    {
    }

protected:
    void OnContinueButtonClicked() override
    {
        Tell("The player goes to win stars",
             [this] { _signalBus.Fire(NotEnoughStarsWindowSignalToPlayButtonClickedSignal()); });
        BaseWindowPresenter::OnContinueButtonClicked();
    }

private:
    SignalBus& _signalBus;
};
}
