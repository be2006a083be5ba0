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
    fields("endsWithObject", &SoundSource::_endsWithObject);
}

// The scene's services have begun by now.
void SoundSource::Start()
{
    Fire(SoundEvents::PlaySound);
    _isStarted = true;
}

void SoundSource::OnDisable()
{
    if (_endsWithObject && std::exchange(_isStarted, false))
        Fire(SoundEvents::StopSound);
}

void SoundSource::Fire(const char* event)
{
    // Nobody would hear it where a template is only looked at.
    if (!_signalBus)
        return;
    _signalBus->Fire(SoundTriggeredSignal{event,
                                          {.SoundName = _soundName,
                                           .ChannelName = std::string(EnumName(_mixerGroups)),
                                           .FadeEffect = _fadeEffect,
                                           .Loop = _loop,
                                           .FadeInDuration = _fadeInDuration,
                                           .FadeOutDuration = _fadeOutDuration,
                                           .Volume = _volume}});
}
}
