/*
 * Counts finished reactions for each character and activates its inactive skills when the count
 * runs out. Losing a skill sets the count anew.
 */
#include "round/characters/level_characters_reactivate_skills_controller.h"

namespace velmora
{
void LevelCharactersReactivateSkillsController::Initialize()
{
    using Self = LevelCharactersReactivateSkillsController;
    MessageDispatcher::AddListener(BubbleEvents::ReactionsFinished, this, &Self::OnReactionsFinished);
    for (auto* character : _characters)
        if (auto shots = _config.TryGetSkillsReactivatesAfterAmountOfShoots(character->Id))
        {
            // The count runs from the start of the level, even before a skill is lost.
            _shotsLeft[character] = *shots;
            character->SkillDeactivated.Add(this, &Self::OnSkillDeactivated);
        }
}

void LevelCharactersReactivateSkillsController::OnSkillDeactivated(LevelCharacterSkill, LevelCharacterModel& character)
{
    // A further loss during the wait starts it over.
    _shotsLeft[&character] = _config.GetSkillsReactivatesAfterAmountOfShoots(character.Id);
}

void LevelCharactersReactivateSkillsController::OnReactionsFinished()
{
    for (auto& [character, shots] : _shotsLeft)
    {
        // With 2, the first two calls leave 1 and 0, and the third activates the skills and leaves
        // -1. From then on the character is skipped until it loses a skill again.
        if (shots < 0 || shots-- > 0)
            continue;
        for (auto skill : character->Skills)
            if (!character->IsSkillActive(skill))
                character->ActivateSkill(skill);
    }
}
}
