/*
 * Keeps the volume of each group of sounds in decibels and turns it into a factor for the samples.
 * The groups are read once, when first needed, and their number stays the same afterwards, so
 * indices and pointers to them remain valid. The first group in the file is the master of the
 * others.
 */
#include "engine/sound/audio_mixer.h"

#include "engine/base/assets.h"
#include "engine/base/log.h"
#include "engine/data/json.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace engine
{
namespace
{
struct Group
{
    std::string name;
    float decibels = 0;

    // Above Silence, 0 decibels give 1 and -20 give 0.1; from Silence downwards it is exactly 0.
    float Gain() const { return decibels <= AudioMixer::Silence ? 0 : std::pow(10.f, decibels / 20); }
};

std::vector<Group> ReadGroups()
{
    std::vector<Group> groups;
    try
    {
        // A file that is absent means no groups, without an error.
        for (auto& name : Json::Parse(ReadAsset("mixer_groups.json").value_or("[]"), "mixer_groups.json")
                              .As<std::vector<std::string>>())
            groups.push_back({name});
    }
    catch (const JsonError& error)
    {
        LogError("Reading the groups of sounds: {}", error.what());
    }
    return groups;
}

std::vector<Group>& Groups()
{
    static auto groups = ReadGroups();
    return groups;
}

Group* FindByParameter(std::string_view parameter)
{
    // "MusicVolume" means the group "Music"; names without this ending find nothing.
    constexpr std::string_view ending = "Volume";
    if (!parameter.ends_with(ending))
        return nullptr;
    parameter.remove_suffix(ending.size());
    auto group = std::ranges::find(Groups(), parameter, &Group::name);
    return group == Groups().end() ? nullptr : &*group;
}
}

AudioMixerGroup::AudioMixerGroup(std::string_view name)
{
    auto group = std::ranges::find(Groups(), name, &Group::name);
    if (group == Groups().end())
        LogError("There is no group of sounds \"{}\"", name);
    else
        _index = static_cast<int>(group - Groups().begin());
}

const std::string& AudioMixerGroup::Name() const
{
    static const std::string none;
    return *this ? Groups()[static_cast<std::size_t>(_index)].name : none;
}

float AudioMixerGroup::Gain() const
{
    // Without a group a sound keeps its full volume, and the first group doesn't change it either.
    if (!*this)
        return 1;
    float gain = Groups()[static_cast<std::size_t>(_index)].Gain();
    // The first group mustn't be multiplied by itself: at 0.5 it would give 0.25.
    return _index == 0 ? gain : gain * Groups()[0].Gain();
}

AudioMixerGroup AudioMixer::FindGroup(std::string_view name)
{
    // Looks first, because the constructor would log an error for an unknown name.
    bool exists = std::ranges::find(Groups(), name, &Group::name) != Groups().end();
    return exists ? AudioMixerGroup(name) : AudioMixerGroup();
}

std::optional<float> AudioMixer::Volume(std::string_view parameter)
{
    auto* group = FindByParameter(parameter);
    return group ? std::optional(group->decibels) : std::nullopt;
}

void AudioMixer::SetVolume(std::string_view parameter, float decibels)
{
    if (auto* group = FindByParameter(parameter))
        group->decibels = decibels;
}
}
