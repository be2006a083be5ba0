#pragma once

#include "animation/stoppable_effect.h"
#include "animation/tweens/base_tween_effect.h"
#include "engine/sound/audio_source.h"

namespace velmora
{
// Sounds in step with what moves. It plays on its object's own audio source.
class BaseSoundEffect : public StoppableEffect
{
public:
    void Complete() override;
    void Cancel() override { Complete(); }

protected:
    void Awake() override;
    bool CanPlay() override;
    Task<> ActAsync(CancellationToken cancellationToken) override;
    // What the next play sounds.
    virtual AudioClip Clip() = 0;
    AudioSource& Source() const { return *_audioSource; }

private:
    Ref<AudioSource> _audioSource;
};

class SoundEffect final : public BaseSoundEffect
{
public:
    static void Describe(Fields<SoundEffect>& fields);
    float DurationSeconds() const override { return _audioClip.Length(); }

protected:
    void Awake() override;
    AudioClip Clip() override { return _audioClip; }

private:
    AudioClip _audioClip;
    AudioMixerGroup _mixerGroup;
};

// One of several each time.
class RandomSoundEffect final : public BaseSoundEffect
{
public:
    static void Describe(Fields<RandomSoundEffect>& fields);
    // Of the last one.
    float DurationSeconds() const override { return _next.Length(); }

protected:
    AudioClip Clip() override;

private:
    std::vector<AudioClip> _clips;
    AudioClip _next;
};

// Makes all sounds of a group louder or quieter.
class AudioMixerChangeVolumeEffect final : public BaseTweenEffect
{
public:
    static void Describe(Fields<AudioMixerChangeVolumeEffect>& fields);

protected:
    Tween Create() override;

private:
    float _deltaVolumeDecibels = 0;
    AudioMixerGroup _mixerGroup;
};
}
