#pragma once

#include "engine/scene/fields.h"
#include "level/characters/level_character_model.h"

#include <optional>

namespace velmora
{
// How one character looks in a level, and how long it stays without a skill that it has lost.
struct CharacterIconEntry
{
    CharacterId Character{};
    std::string Template;                          // of its view
    int SkillsReactivatesAfterAmountOfShoots = -1; // never

    static void Describe(Fields<CharacterIconEntry>& fields);
};

// assets/settings/level/characters.json. Of several entries for one character the first counts.
class LevelCharactersConfig
{
public:
    static void Describe(Fields<LevelCharactersConfig>& fields);

    std::vector<CharacterId> AllCharacters() const;
    std::optional<std::string> TryGetViewTemplate(CharacterId id) const;
    std::optional<int> TryGetSkillsReactivatesAfterAmountOfShoots(CharacterId id) const;
    // An error for one without an entry.
    int GetSkillsReactivatesAfterAmountOfShoots(CharacterId id) const;

private:
    const CharacterIconEntry* Find(CharacterId id) const;
    std::vector<CharacterIconEntry> _entries;
};
}
