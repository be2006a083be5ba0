#include "foundation/sound/sound_object.h"

#include "engine/tasks/time.h"
#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<SoundObject> SoundObjectRegistered;
}

Task<> SoundObject::Play(AudioClip clip, CancellationToken cancellationToken)
{
    CancellationSource either{cancellationToken, Token()};
    _source->SetClip(clip);
    _source->Play();
    co_await Delay(clip.Length(), either.Token());
}

Task<> SoundObject::FadeAsync(float duration, float targetVolume, float startVolume)
{
    auto token = Token();
    _source->SetVolume(startVolume);
    for (float elapsed = Time::Delta; elapsed < duration; elapsed += Time::Delta)
    {
        _source->SetVolume(std::lerp(startVolume, targetVolume, elapsed / duration));
        co_await NextFrame(token);
    }
    _source->SetVolume(targetVolume);
}
}
