/*
 * Declares the counter that gives characters their skills back. Initialize fills the map and
 * subscribes, after which two events drive it: a lost skill and finished reactions.
 */
#pragma once

#include "engine/container/container.h"
#include "engine/events/message_dispatcher.h"
#include "grid/bubble_events.h"
#include "round/characters/level_characters_config.h"

#include <map>

namespace velmora
{
// Brings back the skills that characters have lost, some shots later.
class LevelCharactersReactivateSkillsController : public IInitializable
{
public:
    LevelCharactersReactivateSkillsController(All<LevelCharacterModel> characters, const LevelCharactersConfig& config)
        : _characters(std::move(characters))
        , _config(config)
    {
    }
    void Initialize() override;

private:
    void OnSkillDeactivated(LevelCharacterSkill skill, LevelCharacterModel& character);
    void OnReactionsFinished();

    All<LevelCharacterModel> _characters;
    const LevelCharactersConfig& _config;
    // A character without a config entry has no element here. The keys are plain pointers, so the
    // models must outlive the map's use.
    std::map<LevelCharacterModel*, int> _shotsLeft; // below 0: nothing comes back
};
}
