/*
 * Plays the interface's sounds through the signal bus in the UI mixer group. Initialize hooks the
 * opening event of each window's presenter. The view is already there when that event comes, so
 * its handler can play the opening sound, if there is one, and hook the tap sound to the view's
 * two button events.
 */
#include "ui/sounds/common_ui_sound_controller.h"

#include "foundation/sound/play_sound.h"
#include "ui/windows/base_window.h"

namespace velmora
{
void PlayUISound(SignalBus& signalBus, std::string soundName)
{
    PlaySound(signalBus, std::move(soundName), MixerGroups::UI);
}

void CommonUISoundController::Initialize()
{
    for (IUIFrameWindowPresenter* window : _windows)
        window->WindowOpening.Add(this, [this, window] { OnWindowOpening(*window); });
}

void CommonUISoundController::OnWindowOpening(const IUIFrameWindowPresenter& window)
{
    if (auto sound = window.OpeningSound(); !sound.empty())
        PlayUISound(_signalBus, sound);
    auto& view = window.ViewSceneObject().Require<BaseWindow>();
    for (auto* clicked : {&view.CloseButtonClicked, &view.ContinueButtonClicked})
    {
        // Without this, a window opened three times would play three sounds for one tap.
        clicked->Remove(this, &CommonUISoundController::PlayTap); // some windows open again and again
        clicked->Add(this, &CommonUISoundController::PlayTap);
    }
}

void CommonUISoundController::PlayTap()
{
    PlayUISound(_signalBus, SoundNames::ButtonTap);
}
}
