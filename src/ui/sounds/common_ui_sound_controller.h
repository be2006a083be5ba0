#pragma once

#include "engine/container/container.h"
#include "engine/container/lifecycle.h"
#include "engine/events/signal_bus.h"
#include "ui/windows/ui_frame_window_presenter.h"

#include <string>

namespace velmora
{
// A window that both the lobby and the level show: settings, lives, the shop. Its buttons are heard.
class ICommonWindowPresenter : public virtual IUIFrameWindowPresenter
{
public:
    // What is heard as it comes; usually nothing.
    virtual std::string OpeningSound() const { return {}; }
};

// A sound of the interface, as loud as it is.
void PlayUISound(SignalBus& signalBus, std::string soundName);

// Lets the windows that lobby and level share be heard, whichever of them a scene has.
class CommonUISoundController : public IInitializable, public IDisposable
{
public:
    CommonUISoundController(SignalBus& signalBus, All<ICommonWindowPresenter> windows)
        : _signalBus(signalBus)
        , _windows(std::move(windows))
    {
    }
    void Initialize() override;
    void Dispose() override;

private:
    void PlayTap(IDeferredInvocation&);

    SignalBus& _signalBus;
    All<ICommonWindowPresenter> _windows;
};
}
