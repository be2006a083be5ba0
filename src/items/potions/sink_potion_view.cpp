/*
 * Plays a bottle's burst with a sound that is timed apart from it. The pop counts as over when the
 * effect ends, whatever the sound does.
 */
#include "items/potions/sink_potion_view.h"

#include "engine/tasks/waits.h"
#include "foundation/sound/play_sound.h"

namespace velmora
{
namespace
{
constexpr double SecondsToBlow = 0.3;

const RegisterComponent<SinkPotionView> SinkPotionViewRegistered;
}

void SinkPotionView::Describe(Fields<SinkPotionView>& fields)
{
    fields("appearEffect", &SinkPotionView::_appearEffect)("disappearEffect", &SinkPotionView::_disappearEffect);
}

Task<> SinkPotionView::AnimatePopAsync()
{
    // Not awaited: the sound comes 0.3 seconds after the pop begins, not after the effect.
    Forget(BlowAsync());
    return _disappearEffect->PlayAsync(Token());
}

Task<> SinkPotionView::BlowAsync()
{
    co_await Delay(SecondsToBlow);
    PlaySound(*_signalBus, PinkBottleBlowSoundName, MixerGroups::FX);
}
}
