#pragma once

#include "engine/outside/saved_values.h"
#include "foundation/sound/sounds_configuration.h"

namespace velmora
{
// The player's two switches, sounds and music. They turn whole groups of the mixer up and down, so what sounds already
// falls silent and comes back.
class SoundsManager
{
public:
    static constexpr float UpperExposedParameter = 0; // decibels
    static constexpr float LowerExposedParameter = AudioMixer::Silence;
    static constexpr const char* SoundsEnabledKey = "SoundsEnabled";
    static constexpr const char* MusicEnabledKey = "MusicEnabledKey";

    explicit SoundsManager(SavedValues& saved);

    const SoundsConfiguration& Configuration() const { return *_configuration; }

    bool SoundsEnabled() const { return _saved.Get(SoundsEnabledKey, 1) == 1; }
    void SetSoundsEnabled(bool enabled);
    bool MusicEnabled() const { return _saved.Get(MusicEnabledKey, 1) == 1; }
    void SetMusicEnabled(bool enabled);

    // Until the next change, without saving it.
    void SwitchSounds(bool enabled) const;
    void SwitchMusic(bool enabled) const;
    // The group begins to be used: it is as loud as its switch says.
    void EnsureAudioMixerGroupVolumeSet(const AudioMixerGroup& group) const;
    static AudioMixerGroup FindMatchingGroup(std::string_view name) { return AudioMixer::FindGroup(name); }
    static void SetAudioMixerVolume(const AudioMixerGroup& group, float decibels);

private:
    SavedValues& _saved;
    std::shared_ptr<SoundsConfiguration> _configuration;
};
}
