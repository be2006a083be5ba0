#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine
{
// Sounds of one kind, which are turned up or down together. assets/mixer_groups.json lists them; all others pass
// through the first one.
class AudioMixerGroup
{
public:
    AudioMixerGroup() = default; // none: nothing turns the sound down
    explicit AudioMixerGroup(std::string_view name);

    explicit operator bool() const { return _index >= 0; }
    bool operator==(const AudioMixerGroup&) const = default;

    const std::string& Name() const;
    // What is left of a sound's volume.
    float Gain() const;

private:
    int _index = -1;
};

// The volumes of the groups in decibels: "MusicVolume" is that of the group "Music". At 0 a group is as loud as its
// sounds, at -80 nothing is heard.
struct AudioMixer
{
    static constexpr float Silence = -80;

    // No group when there is none of that name.
    static AudioMixerGroup FindGroup(std::string_view name);
    static std::optional<float> Volume(std::string_view parameter);
    // Leaves alone what doesn't exist.
    static void SetVolume(std::string_view parameter, float decibels);
};
}
