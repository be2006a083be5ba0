/*
 * Plays clips on an audio source, and shifts the volume of a mixer group over time. For clips,
 * StoppableEffect drives the play: CanPlay() asks for a clip, ActAsync() starts it and waits for
 * its length, and Complete() silences the source that Awake() found or added. The volume change is
 * a tween instead, built by Create() and run by BaseTweenEffect.
 */
#include "animation/sound/sound_effects.h"

#include "engine/tasks/waits.h"
#include "foundation/random/visual_random.h"

namespace velmora
{
namespace
{
const RegisterComponent<SoundEffect> SoundEffectRegistered;
const RegisterComponent<RandomSoundEffect> RandomSoundEffectRegistered;
const RegisterComponent<AudioMixerChangeVolumeEffect> AudioMixerChangeVolumeEffectRegistered;
}

void BaseSoundEffect::Awake()
{
    auto* source = Object().Get<AudioSource>();
    _audioSource = source ? source : &Object().Add<AudioSource>();
    _audioSource->SetPlaysOnStart(false);
    Effect::Awake();
}

bool BaseSoundEffect::CanPlay()
{
    if (IsPlaying())
        Report(Severity::Error, "Sound effect is playing now. You must stop it before start new one.");
    else if (!Clip())
        Report(Severity::Error, "BaseSoundEffect: invalid value of Clip.");
    else
        return true;
    return false;
}

Task<> BaseSoundEffect::ActAsync(CancellationToken cancellationToken)
{
    // Must come before DurationSeconds(): a random effect draws here and then reports the length
    // of what it drew. The draw made in CanPlay() is replaced by this one.
    auto clip = Clip();
    // An object that was never shown has no source. Nobody would hear it, but whoever plays it goes on.
    if (_audioSource)
    {
        _audioSource->SetClip(clip);
        _audioSource->Play();
    }
    return Delay(DurationSeconds(), std::move(cancellationToken));
}

void BaseSoundEffect::Complete()
{
    StopPlay();
    if (_audioSource)
        _audioSource->Stop();
}

// ---- SoundEffect

void SoundEffect::Describe(Fields<SoundEffect>& fields)
{
    fields.Of<Effect>()("audioClip", &SoundEffect::_audioClip)("mixerGroup", &SoundEffect::_mixerGroup);
}

void SoundEffect::Awake()
{
    // The base finds or adds the source that Source() dereferences.
    BaseSoundEffect::Awake();
    Source().SetGroup(_mixerGroup);
}

// ---- RandomSoundEffect

void RandomSoundEffect::Describe(Fields<RandomSoundEffect>& fields)
{
    fields.Of<Effect>()("clips", &RandomSoundEffect::_clips);
}

AudioClip RandomSoundEffect::Clip()
{
    // Empty entries leave the list for good, so they are never drawn.
    std::erase(_clips, AudioClip());
    if (_clips.empty())
        return {};
    auto last = _clips.size() - 1;
    // With 3 clips a draw of 2.7 is cut to index 2; should the draw be 3 itself, the limit below
    // brings it back to 2.
    auto drawn = static_cast<std::size_t>(VisualRandom(0, static_cast<float>(_clips.size())));
    return _next = _clips[std::min(drawn, last)];
}

// ---- AudioMixerChangeVolumeEffect

void AudioMixerChangeVolumeEffect::Describe(Fields<AudioMixerChangeVolumeEffect>& fields)
{
    fields.Of<BaseTweenEffect>()("deltaVolumeDecibels", &AudioMixerChangeVolumeEffect::_deltaVolumeDecibels);
    fields("mixerGroup", &AudioMixerChangeVolumeEffect::_mixerGroup);
}

Tween AudioMixerChangeVolumeEffect::Create()
{
    auto parameter = _mixerGroup.Name() + "Volume";
    float now = AudioMixer::Volume(parameter).value_or(0);
    // The end is relative to the present volume: with a change of -5, a group at -10 goes to -15,
    // and the next play takes it to -20.
    return Number(*this, now, now + _deltaVolumeDecibels, DurationSeconds(),
                  [parameter](float decibels) { AudioMixer::SetVolume(parameter, decibels); });
}
}
