#pragma once

#include "engine/scene/fields.h"
#include "engine/sound/audio_clip.h"
#include "game.h"

#include <algorithm>
#include <string>
#include <vector>

namespace velmora
{
struct SoundEntry
{
    std::string Name;
    AudioClip Clip;

    static void Describe(Fields<SoundEntry>& fields) { fields("name", &SoundEntry::Name)("clip", &SoundEntry::Clip); }
};

// Which clip is heard when features ask for a sound by its name. The first entry of a name counts.
class SoundsMappingConfig
{
public:
    static void Describe(Fields<SoundsMappingConfig>& fields)
    {
        fields("soundEntries", &SoundsMappingConfig::_soundEntries);
    }

    // No clip for a name that isn't there.
    AudioClip TryGetClipByName(std::string_view soundName) const
    {
        auto entry = std::ranges::find(_soundEntries, soundName, &SoundEntry::Name);
        return entry == _soundEntries.end() ? AudioClip() : entry->Clip;
    }

private:
    std::vector<SoundEntry> _soundEntries;
};
}
