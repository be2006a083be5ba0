#include "ui/sounds/tap_sound.h"

#include "engine/tasks/time.h"
#include "engine/tasks/waits.h"
#include "engine/widgets/button.h"
#include "engine/widgets/toggle.h"
#include "foundation/sound/sound_names.h"
#include "ui/sounds/common_ui_sound_controller.h"

namespace velmora
{
namespace
{
const RegisterComponent<TapSound> TapSoundRegistered;
}

void TapSound::Awake()
{
    // Nobody would hear it where there are no sounds.
    if (!_signalBus)
        return;
    _signalBus->Subscribe(this, &TapSound::OnSound);
    if (auto* tab = Object().Get<Toggle>())
        tab->ValueChanged.Add(this, &TapSound::OnToggled);
    else
        Object().Require<Button>().Clicked.Add(this, &TapSound::OnTapped);
}

void TapSound::OnToggled(bool isOn)
{
    if (isOn)
        OnTapped();
}

void TapSound::OnSound(const SoundTriggeredSignal& signal)
{
    if (signal.Event == SoundEvents::PlaySound)
        _soundFrame = Time::Frame;
}

// Some hear of the tap before this button does, some after it.
Task<> TapSound::PlayUnlessAnsweredAsync()
{
    co_await EndOfFrame();
    if (_soundFrame != Time::Frame)
        PlayUISound(*_signalBus, SoundNames::ButtonTap);
}
}
