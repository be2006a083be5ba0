/*
 * Turns the character names of a level into models. Every model gets the same list of skills,
 * which depends on the grid's first items and not on the character.
 */
#include "round/characters/level_characters_model_builder.h"

#include "engine/base/log.h"
#include "engine/text/numbers.h"

namespace velmora
{
std::vector<std::shared_ptr<LevelCharacterModel>>
LevelCharactersModelBuilder::Build(const BubbleLevelVo* level, const BubbleLevelInitialGridItems& initialGridItems,
                                   const SpreadGridItemsConfig& spreadGridItems)
{
    std::vector<std::shared_ptr<LevelCharacterModel>> characters;
    if (!level)
        return characters;
    std::vector<LevelCharacterSkill> skills;
    // Without a spreading item in the initial grid the list stays empty, and the models are made
    // without skills.
    if (initialGridItems.Has(spreadGridItems.SpreadingTypes))
        skills.push_back(LevelCharacterSkill::SpreadBubbles);
    for (auto& name : level->CharacterIds)
        if (auto id = ParseEnum<CharacterId>(name); id && IsNamed(*id))
            characters.push_back(Make<LevelCharacterModel>(*id, skills));
        else
            LogError("Unknown CharacterId, characterIdStringValue=\"{}\"", name);
    return characters;
}
}
