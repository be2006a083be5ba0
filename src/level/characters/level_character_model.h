#pragma once

#include "engine/events/event.h"
#include "game.h"

#include <algorithm>
#include <cstdint>
#include <vector>

namespace velmora
{
enum class CharacterId : std::int32_t
{
    Vodid = 0,
    Reze = 1,
    Diz = 2
};

enum class LevelCharacterSkill : std::int32_t
{
    SpreadBubbles = 0 // poison or ice grows after a shot
};

// One of those who watch a level from its top, and what they are up to at the moment.
class LevelCharacterModel
{
public:
    LevelCharacterModel(CharacterId id, std::vector<LevelCharacterSkill> skills)
        : Id(id)
        , Skills(std::move(skills))
        , _activeSkills(Skills)
    {
    }

    const CharacterId Id;
    const std::vector<LevelCharacterSkill> Skills;
    Event<LevelCharacterSkill, LevelCharacterModel&> SkillActivated;
    Event<LevelCharacterSkill, LevelCharacterModel&> SkillDeactivated;

    bool HasSkill(LevelCharacterSkill skill) const { return std::ranges::count(Skills, skill) > 0; }
    bool IsSkillActive(LevelCharacterSkill skill) const { return std::ranges::count(_activeSkills, skill) > 0; }
    const std::vector<LevelCharacterSkill>& ActiveSkills() const { return _activeSkills; }

    // A skill that is activated twice must be deactivated twice.
    void ActivateSkill(LevelCharacterSkill skill)
    {
        _activeSkills.push_back(skill);
        SkillActivated(skill, *this);
    }
    void DeactivateSkill(LevelCharacterSkill skill)
    {
        if (auto active = std::ranges::find(_activeSkills, skill); active != _activeSkills.end())
            _activeSkills.erase(active);
        SkillDeactivated(skill, *this);
    }

private:
    std::vector<LevelCharacterSkill> _activeSkills;
};

// Among those who watch the level.
inline bool HasCharacter(const std::vector<LevelCharacterModel*>& characters, CharacterId id)
{
    return std::ranges::any_of(characters, [=](auto* character) { return character->Id == id; });
}
}
