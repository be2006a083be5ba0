#include "round/reactions/big_win_animation_view.h"

#include "foundation/sound/play_sound.h"

namespace velmora
{
namespace
{
const RegisterComponent<BigWinAnimationView> BigWinAnimationViewRegistered;
}

void BigWinAnimationView::ShowBigWin()
{
    PlaySound(*_signalBus, FantasticSoundName, MixerGroups::FX);
    Object().Get<Animator>()->Play("Appear");
}
}
