#pragma once

#include "engine/base/log.h"
#include "engine/scene/settings.h"
#include "engine/sound/audio_mixer.h"
#include "game.h"

namespace velmora
{
// Which sounds the player's two switches turn off, and how many of one kind are heard together.
struct SoundsConfiguration
{
    float MaxQueue = 1;
    float MultipleSoundsMultiplier = 8;
    std::vector<AudioMixerGroup> SoundsGroups;
    std::vector<AudioMixerGroup> MusicGroups;

    static void Describe(Fields<SoundsConfiguration>& fields);
};

struct ConfigurationProvider
{
    static constexpr std::string_view DefaultResourcesPath = "AnimationFramework/Configuration";

    // A file named after the type. Without one the game goes on with the type's defaults.
    template <Described T>
    static std::shared_ptr<T> LoadOrDefault(std::string_view resourcesPath)
    {
        auto path = fmt::format("{}/{}", resourcesPath, TypeName<T>());
        if (auto settings = FindSettings<T>(path))
            return settings;
        LogWarning("Configuration file not found, creating fallback one, resourcePath=\"{}\"", path);
        return Make<T>();
    }
};
}
