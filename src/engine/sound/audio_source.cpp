#include "engine/sound/audio_source.h"

#include "engine/scene/scene_object.h"
#include "engine/tasks/time.h"

namespace engine
{
namespace
{
const RegisterComponent<AudioSource> AudioSourceRegistered;
}

void AudioSource::Describe(Fields<AudioSource>& fields)
{
    fields("clip", &AudioSource::_clip)("group", &AudioSource::_group)("volume", &AudioSource::_volume);
    fields("pitch", &AudioSource::_pitch)("loop", &AudioSource::_loop)("playOnStart", &AudioSource::_playOnStart);
}

void AudioSource::SetClip(AudioClip clip)
{
    if (clip != _clip)
        Stop();
    _clip = std::move(clip);
}

void AudioSource::Play()
{
    if (_isPlaying && std::exchange(_isPaused, false))
        return;
    if (!_clip || !IsEnabled() || !Object().IsActive())
        return Stop();
    auto turn = _clip.TakeTurn();
    if (!turn)
        return; // it has only just begun, here or elsewhere
    Stop();
    _isPlaying = true;
    _played = 0;
    _climb = turn->pitch;
    _voice = Voice::Begin(_clip, HowToSound(), turn->wait);
}

void AudioSource::Pause()
{
    _isPaused = _isPlaying;
}

void AudioSource::Stop()
{
    if (_voice)
        _voice->End();
    _voice.reset();
    _isPlaying = _isPaused = false;
}

void AudioSource::Start()
{
    if (_playOnStart)
        Play();
}

// The frames tell when the clip is over, not the speaker: there may be none, or the game runs faster than it sounds.
void AudioSource::Update()
{
    if (!_isPlaying)
        return;
    _voice->Set(HowToSound());
    if (_isPaused)
        return;
    _played += Time::RealDelta * HowToSound().pitch;
    if (_played < _clip.Length())
        return;
    if (_loop)
    {
        _played = 0;
        return;
    }
    _voice.reset(); // what is still to be heard of it rings out
    _isPlaying = false;
    Ended.Raise();
}

Voice::Settings AudioSource::HowToSound() const
{
    return {_volume * _group.Gain(), std::max(_pitch, 0.f) * _climb, _loop, _isPaused};
}
}
