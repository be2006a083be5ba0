#include "foundation/sound/sounds_manager.h"

namespace velmora
{
void SoundsConfiguration::Describe(Fields<SoundsConfiguration>& fields)
{
    fields("maxQueue", &SoundsConfiguration::MaxQueue);
    fields("multipleSoundsMultiplier", &SoundsConfiguration::MultipleSoundsMultiplier);
    fields("soundsGroups", &SoundsConfiguration::SoundsGroups)("musicGroups", &SoundsConfiguration::MusicGroups);
}

SoundsManager::SoundsManager(SavedValues& saved)
    : _saved(saved)
    , _configuration(
          ConfigurationProvider::LoadOrDefault<SoundsConfiguration>(ConfigurationProvider::DefaultResourcesPath))
{
}

void SoundsManager::SetSoundsEnabled(bool enabled)
{
    _saved.Set(SoundsEnabledKey, enabled ? 1 : 0);
    SwitchSounds(enabled);
}

void SoundsManager::SetMusicEnabled(bool enabled)
{
    _saved.Set(MusicEnabledKey, enabled ? 1 : 0);
    SwitchMusic(enabled);
}

void SoundsManager::SwitchSounds(bool enabled) const
{
    for (auto& group : _configuration->SoundsGroups)
        SetAudioMixerVolume(group, enabled ? UpperExposedParameter : LowerExposedParameter);
}

void SoundsManager::SwitchMusic(bool enabled) const
{
    for (auto& group : _configuration->MusicGroups)
        SetAudioMixerVolume(group, enabled ? UpperExposedParameter : LowerExposedParameter);
}

void SoundsManager::EnsureAudioMixerGroupVolumeSet(const AudioMixerGroup& group) const
{
    if (std::ranges::count(_configuration->MusicGroups, group))
        SwitchMusic(MusicEnabled());
    if (std::ranges::count(_configuration->SoundsGroups, group))
        SwitchSounds(SoundsEnabled());
}

void SoundsManager::SetAudioMixerVolume(const AudioMixerGroup& group, float decibels)
{
    AudioMixer::SetVolume(group.Name() + "Volume", decibels);
}
}
