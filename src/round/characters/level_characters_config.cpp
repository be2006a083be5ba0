/*
 * Looks up per-character settings in a list read from data. The Try methods go through Find and
 * answer with an empty optional for a character without an entry, while
 * GetSkillsReactivatesAfterAmountOfShoots throws.
 */
#include "round/characters/level_characters_config.h"

#include <fmt/format.h>

namespace velmora
{
void CharacterIconEntry::Describe(Fields<CharacterIconEntry>& fields)
{
    fields("character", &CharacterIconEntry::Character);
    fields("template", &CharacterIconEntry::Template);
    fields("skillsReactivatesAfterAmountOfShoots", &CharacterIconEntry::SkillsReactivatesAfterAmountOfShoots);
}

void LevelCharactersConfig::Describe(Fields<LevelCharactersConfig>& fields)
{
    fields("entries", &LevelCharactersConfig::_entries);
}

const CharacterIconEntry* LevelCharactersConfig::Find(CharacterId id) const
{
    auto entry = std::ranges::find(_entries, id, &CharacterIconEntry::Character);
    // Points into _entries, so it holds only as long as the list is not changed.
    return entry == _entries.end() ? nullptr : &*entry;
}

std::vector<CharacterId> LevelCharactersConfig::AllCharacters() const
{
    // Keeps the order of the entries; a character entered twice appears twice.
    std::vector<CharacterId> characters;
    for (auto& entry : _entries)
        characters.push_back(entry.Character);
    return characters;
}

std::optional<std::string> LevelCharactersConfig::TryGetViewTemplate(CharacterId id) const
{
    auto* entry = Find(id);
    return entry ? std::optional(entry->Template) : std::nullopt;
}

std::optional<int> LevelCharactersConfig::TryGetSkillsReactivatesAfterAmountOfShoots(CharacterId id) const
{
    auto* entry = Find(id);
    // An entry that leaves the number at its default yields -1, which is a value and not an empty
    // optional. Callers have to tell the two apart.
    return entry ? std::optional(entry->SkillsReactivatesAfterAmountOfShoots) : std::nullopt;
}

int LevelCharactersConfig::GetSkillsReactivatesAfterAmountOfShoots(CharacterId id) const
{
    if (auto shots = TryGetSkillsReactivatesAfterAmountOfShoots(id))
        return *shots;
    throw std::invalid_argument(fmt::format("No settings for the character \"{}\"", EnumName(id)));
}
}
