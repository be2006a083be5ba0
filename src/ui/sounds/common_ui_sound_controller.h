#pragma once

#include "engine/container/container.h"
#include "engine/container/lifecycle.h"
#include "engine/events/signal_bus.h"
#include "ui/windows/ui_frame_window_presenter.h"

#include <string>

namespace velmora
{
// A sound of the interface, as loud as it is.
void PlayUISound(SignalBus& signalBus, std::string soundName);

// Lets a scene's windows be heard: as they come, if they have a sound for that, and when their X or their OK button is
// tapped. Other buttons have a `TapSound`.
class CommonUISoundController : public IInitializable
{
public:
    CommonUISoundController(SignalBus& signalBus, All<IUIFrameWindowPresenter> windows)
        : _signalBus(signalBus)
        , _windows(std::move(windows))
    {
    }
    void Initialize() override;

private:
    void OnWindowOpening(const IUIFrameWindowPresenter& window);
    void PlayTap();

    SignalBus& _signalBus;
    All<IUIFrameWindowPresenter> _windows;
};
}
