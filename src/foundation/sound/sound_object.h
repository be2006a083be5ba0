#pragma once

#include "engine/sound/audio_source.h"
#include "engine/tasks/task.h"
#include "game.h"

namespace velmora
{
// One sound that is being heard, or one playlist. It goes when it is over.
class SoundObject : public Component
{
public:
    static void Describe(Fields<SoundObject>& fields) { fields("source", &SoundObject::_source); }

    AudioSource& Source() const { return *_source; }
    // As long as the clip lasts once, however often it is repeated.
    Task<> Play(AudioClip clip, CancellationToken cancellationToken);

    Task<> FadeInAsync(float duration, float volume) { return FadeAsync(duration, volume, 0); }
    Task<> FadeOutAsync(float duration) { return FadeAsync(duration, 0, _source->Volume()); }

private:
    Task<> FadeAsync(float duration, float targetVolume, float startVolume);

    Ref<AudioSource> _source;
};
}
