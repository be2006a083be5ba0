#include "foundation/sound/sound_source.h"

#include "engine/base/enum_names.h"

namespace velmora
{
namespace
{
const RegisterComponent<SoundSource> SoundSourceRegistered;
}

void SoundSource::Describe(Fields<SoundSource>& fields)
{
    fields("soundName", &SoundSource::_soundName)("mixerGroups", &SoundSource::_mixerGroups)(
        "loop", &SoundSource::_loop)("volume", &SoundSource::_volume)("fadeEffect", &SoundSource::_fadeEffect)(
        "fadeInDuration", &SoundSource::_fadeInDuration)("fadeOutDuration", &SoundSource::_fadeOutDuration);
}

// The scene's services have begun by now.
void SoundSource::Start()
{
    _signalBus->Fire(SoundTriggeredSignal{SoundEvents::PlaySound,
                                          {.SoundName = _soundName,
                                           .ChannelName = std::string(EnumName(_mixerGroups)),
                                           .FadeEffect = _fadeEffect,
                                           .Loop = _loop,
                                           .FadeInDuration = _fadeInDuration,
                                           .FadeOutDuration = _fadeOutDuration,
                                           .Volume = _volume}});
}
}
