/*
 * Plays the chain sound once, when the component starts; Construct must have supplied the signal
 * bus by then.
 */
#include "items/chains/chain_pop_sound.h"

#include "foundation/sound/play_sound.h"

namespace velmora
{
namespace
{
const RegisterComponent<ChainPopSound> ChainPopSoundRegistered;
}

void ChainPopSound::Start()
{
    PlaySound(*_signalBus, ChainsSoundName, MixerGroups::FX);
}
}
