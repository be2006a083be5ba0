#pragma once

#include "engine/events/event.h"
#include "engine/scene/component_type.h"
#include "engine/sound/audio_clip.h"
#include "engine/sound/audio_mixer.h"
#include "engine/sound/voice.h"

namespace engine
{
// Gives its object a voice: plays one clip at a time, as long as the object is active.
class AudioSource : public Component
{
public:
    static void Describe(Fields<AudioSource>& fields);

    // The clip came to its end by itself.
    Event<> Ended;

    // From the beginning; a paused one goes on.
    void Play();
    void Pause();
    void Stop();
    bool IsPlaying() const { return _isPlaying && !_isPaused; }

    const AudioClip& Clip() const { return _clip; }
    void SetClip(AudioClip clip); // stops the one before
    void SetLooping(bool loops) { _loop = loops; }
    // 0 to 1.
    float Volume() const { return _volume; }
    void SetVolume(float volume) { _volume = std::clamp(volume, 0.f, 1.f); }
    // 2 is twice as fast and an octave higher.
    float Pitch() const { return _pitch; }
    void SetPitch(float pitch) { _pitch = pitch; }
    const AudioMixerGroup& Group() const { return _group; }
    void SetGroup(AudioMixerGroup group) { _group = group; }
    void SetPlaysOnStart(bool plays) { _playOnStart = plays; }

protected:
    void Start() override;
    void Update() override;
    void OnDisable() override { Stop(); }

private:
    Voice::Settings HowToSound() const;

    AudioClip _clip;
    AudioMixerGroup _group;
    float _volume = 1;
    float _pitch = 1;
    bool _loop = false;
    bool _playOnStart = false;

    std::shared_ptr<Voice> _voice;
    bool _isPlaying = false;
    bool _isPaused = false;
    float _played = 0; // seconds of the clip
    float _climb = 1;
};
}
