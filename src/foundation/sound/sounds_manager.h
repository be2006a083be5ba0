#pragma once

#include "engine/base/type_name.h"
#include "engine/outside/saved_values.h"
#include "engine/scene/settings.h"
#include "engine/sound/audio_mixer.h"
#include "game.h"

#include <string>
#include <vector>

namespace velmora
{
// Settings that a part of the game can do without.
struct ConfigurationProvider
{
    static constexpr const char* DefaultResourcesPath = "AnimationFramework/Configuration";

    template <class T>
    static std::shared_ptr<T> LoadOrDefault(const std::string& resourcesPath = DefaultResourcesPath)
    {
        auto path = resourcesPath + "/" + std::string(TypeName<T>());
        if (auto settings = FindSettings<T>(path))
            return settings;
        LogWarning("Configuration file not found, creating fallback one, resourcePath=\"{}\"", path);
        return Make<T>();
    }
};

// Which groups of sounds the player's two switches turn off.
struct SoundsConfiguration
{
    float MaxQueue = 1; // copies of one sound at the same time
    std::vector<std::string> SoundsGroups;
    std::vector<std::string> MusicGroups;

    static void Describe(Fields<SoundsConfiguration>& fields)
    {
        fields("maxQueue", &SoundsConfiguration::MaxQueue)("soundsGroups", &SoundsConfiguration::SoundsGroups)(
            "musicGroups", &SoundsConfiguration::MusicGroups);
    }
};

// The two switches: sounds and music, on or off. There is one of it, from before the first scene to the end.
class SoundsManager
{
public:
    static constexpr float UpperExposedParameter = 0;
    static constexpr float LowerExposedParameter = AudioMixer::Silence;
    static constexpr const char* SoundsEnabledKey = "SoundsEnabled";
    static constexpr const char* MusicEnabledKey = "MusicEnabledKey";
    static inline SoundsManager* Instance = nullptr;

    explicit SoundsManager(SavedValues& saved);
    ~SoundsManager();
    SoundsManager(const SoundsManager&) = delete;
    SoundsManager& operator=(const SoundsManager&) = delete;

    const SoundsConfiguration& Configuration() const { return *_configuration; }

    bool SoundsEnabled() const { return _saved.Get(SoundsEnabledKey, 1) == 1; }
    void SetSoundsEnabled(bool enabled);
    bool MusicEnabled() const { return _saved.Get(MusicEnabledKey, 1) == 1; }
    void SetMusicEnabled(bool enabled);

    // For the moment only.
    void SwitchSounds(bool enabled) { Switch(_configuration->SoundsGroups, enabled); }
    void SwitchMusic(bool enabled) { Switch(_configuration->MusicGroups, enabled); }
    // Before something is heard in this group: as the switches stand.
    void EnsureAudioMixerGroupVolumeSet(const AudioMixerGroup& group);

private:
    static void Switch(const std::vector<std::string>& groups, bool enabled);

    SavedValues& _saved;
    std::shared_ptr<SoundsConfiguration> _configuration;
};
}
