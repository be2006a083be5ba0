/*
 * Plays the sound and the "Appear" animation of a big win; the view's object needs an Animator for
 * it.
 */
#include "level/reactions/big_win_animation_view.h"

#include "engine/base/enum_names.h"
#include "foundation/sound/sound_signals.h"

namespace velmora
{
namespace
{
const RegisterComponent<BigWinAnimationView> Registered;
}

void BigWinAnimationView::ShowBigWin()
{
    _signalBus->Fire(SoundTriggeredSignal{
        .SoundPayload = {.SoundName = FantasticSoundName, .ChannelName = std::string(EnumName(MixerGroups::FX))}});
    Object().Get<Animator>()->Play("Appear");
}
}
