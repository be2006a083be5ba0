#include "ui/sounds/common_ui_sound_controller.h"

#include "foundation/sound/play_sound.h"

namespace velmora
{
void PlayUISound(SignalBus& signalBus, std::string soundName)
{
    PlaySound(signalBus, std::move(soundName), MixerGroups::UI);
}

void CommonUISoundController::Initialize()
{
    for (IUIFrameWindowPresenter* window : _windows)
    {
        window->CloseButtonClicked.Add(this, &CommonUISoundController::PlayTap);
        window->ContinueButtonClicked.Add(this, &CommonUISoundController::PlayTap);
        if (auto sound = window->OpeningSound(); !sound.empty())
            window->WindowOpening.Add(this, [this, sound] { PlayUISound(_signalBus, sound); });
    }
}

void CommonUISoundController::Dispose()
{
    for (IUIFrameWindowPresenter* window : _windows)
    {
        window->CloseButtonClicked.Remove(this, &CommonUISoundController::PlayTap);
        window->ContinueButtonClicked.Remove(this, &CommonUISoundController::PlayTap);
        window->WindowOpening.Remove(this);
    }
}

void CommonUISoundController::PlayTap(IDeferredInvocation&)
{
    PlayUISound(_signalBus, SoundNames::ButtonTap);
}
}
