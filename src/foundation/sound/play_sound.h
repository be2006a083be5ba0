#pragma once

#include "engine/base/enum_names.h"
#include "engine/events/signal_bus.h"
#include "foundation/sound/sound_names.h"
#include "foundation/sound/sound_signals.h"

namespace velmora
{
// Asks for a sound to be heard once, as loud as its group is. What can't be heard stops nothing.
inline void PlaySound(SignalBus& signalBus, std::string soundName, MixerGroups group, float volume = 1)
{
    Tell("Playing a sound",
         [&]
         {
             signalBus.Fire(SoundTriggeredSignal{.SoundPayload = {.SoundName = std::move(soundName),
                                                                  .ChannelName = std::string(EnumName(group)),
                                                                  .Volume = volume}});
         });
}
}
