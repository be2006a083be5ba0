/*
 * Breaks an egg, with the sound first and then the disappear effect.
 */
#include "items/egg/egg_bubble_view.h"

#include "engine/tasks/waits.h"
#include "foundation/sound/play_sound.h"

namespace velmora
{
namespace
{
const RegisterComponent<EggBubbleView> EggBubbleViewRegistered;
}

Task<> EggBubbleView::PopAsync()
{
    PlaySound(*_signalBus, EggSoundName, MixerGroups::FX);
    // A cancel ends the wait without throwing, so the executor's cleanup still runs.
    co_await WasCancelled(_disappearEffect->PlayAsync(Token()));
}
}
