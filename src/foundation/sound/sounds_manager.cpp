#include "foundation/sound/sounds_manager.h"

#include <algorithm>

namespace velmora
{
namespace
{
bool Has(const std::vector<std::string>& groups, const AudioMixerGroup& group)
{
    return std::ranges::find(groups, group.Name()) != groups.end();
}
}

SoundsManager::SoundsManager(SavedValues& saved)
    : _saved(saved)
    , _configuration(ConfigurationProvider::LoadOrDefault<SoundsConfiguration>())
{
    Instance = this;
}

SoundsManager::~SoundsManager()
{
    Instance = nullptr;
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

void SoundsManager::EnsureAudioMixerGroupVolumeSet(const AudioMixerGroup& group)
{
    if (Has(_configuration->MusicGroups, group))
        SwitchMusic(MusicEnabled());
    if (Has(_configuration->SoundsGroups, group))
        SwitchSounds(SoundsEnabled());
}

void SoundsManager::Switch(const std::vector<std::string>& groups, bool enabled)
{
    for (auto& group : groups)
        AudioMixer::SetVolume(group + "Volume", enabled ? UpperExposedParameter : LowerExposedParameter);
}
}
