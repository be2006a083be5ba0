#include "foundation/sound/sound_manager.h"

#include "engine/tasks/waits.h"

#include <stdexcept>

namespace velmora
{
void SoundManager::Initialize()
{
    _switches.SwitchSounds(SoundsEnabled());
    _switches.SwitchMusic(MusicEnabled());
}

Task<> SoundManager::PlaySound(SoundPayload payload)
{
    if (payload.SoundName.empty() || !AbleToPlay(payload.SoundName))
        co_return;
    auto clip = FindClip(payload.SoundName);
    auto sound = Begin(payload, false);
    if (payload.FadeEffect)
        Forget(sound->FadeInAsync(payload.FadeInDuration, payload.Volume));
    auto play = sound->Play(clip, _lifetimeToken);
    if (payload.Loop)
    {
        sound->Source().SetLooping(true);
        Forget(std::move(play));
        co_return;
    }
    co_await WasCancelled(std::move(play));
    End(sound);
}

Task<> SoundManager::PlayPlaylist(SoundPlaylistPayload payload)
{
    if (std::ranges::any_of(payload.Playlist, &std::string::empty))
        co_return;
    auto sound = Begin(payload, true);
    auto token = sound->Token();
    do
    {
        for (auto& name : payload.Playlist)
        {
            auto clip = FindClip(name);
            if (payload.FadeEffect)
                Forget(sound->FadeInAsync(payload.FadeInDuration, payload.Volume));
            auto play = sound->Play(clip, _lifetimeToken);
            if (payload.FadeEffect)
            {
                co_await Delay(std::max(0.f, clip.Length() - payload.FadeOutDuration), token);
                co_await sound->FadeOutAsync(payload.FadeOutDuration);
            }
            co_await std::move(play);
            if (payload.DelayBetweenSoundsInSeconds > 0)
                co_await Delay(payload.DelayBetweenSoundsInSeconds, token);
        }
    } while (payload.Loop && !payload.Playlist.empty());
}

Task<> SoundManager::StopSound(SoundPayload payload)
{
    auto entry = std::ranges::find(_active, payload.SoundName, &ActiveSoundEntry::SoundName);
    if (entry == _active.end())
        co_return;
    auto sound = entry->SoundObject;
    _active.erase(entry);
    if (sound && payload.FadeEffect)
        co_await WasCancelled(sound->FadeOutAsync(payload.FadeOutDuration));
    End(sound);
}

bool SoundManager::AbleToPlay(const std::string& soundName) const
{
    auto copies =
        std::ranges::count_if(_active, [&](auto& entry) { return !entry.IsPlaylist && entry.SoundName == soundName; });
    return _switches.Configuration().MaxQueue > static_cast<float>(copies);
}

AudioClip SoundManager::FindClip(const std::string& soundName) const
{
    if (auto clip = _sounds.TryGetClipByName(soundName))
        return clip;
    throw std::invalid_argument("No audio with name: " + soundName);
}

Ref<SoundObject> SoundManager::Begin(const SoundPayload& payload, bool isPlaylist)
{
    auto group = AudioMixer::FindGroup(payload.ChannelName);
    Ref<SoundObject> sound = _template.Create();
    sound->Source().SetGroup(group);
    sound->Source().SetVolume(payload.Volume);
    if (group)
        _switches.EnsureAudioMixerGroupVolumeSet(group);
    _active.push_back({payload.SoundName, sound, isPlaylist});
    return sound;
}

void SoundManager::End(const Ref<SoundObject>& sound)
{
    std::erase_if(_active, [&](auto& entry) { return entry.SoundObject == sound; });
    if (sound)
        sound->Object().Destroy();
}
}
