/*
 * Wraps a sound's name and volume in a signal and fires it on the caller's bus. The name is taken
 * by value, so it can be moved into the payload without a second copy.
 */
#pragma once

#include "engine/base/enum_names.h"
#include "engine/events/signal_bus.h"
#include "foundation/sound/sound_names.h"
#include "foundation/sound/sound_signals.h"

namespace velmora
{
// A sound of the bubbles, on their own channel.
inline void PlayBubbleSound(SignalBus& signalBus, std::string soundName, float volume = 1)
{
    signalBus.Fire(SoundTriggeredSignal{.SoundPayload = {.SoundName = std::move(soundName),
                                                         .ChannelName = std::string(EnumName(MixerGroups::Bubble)),
                                                         .Volume = volume}});
}
}
