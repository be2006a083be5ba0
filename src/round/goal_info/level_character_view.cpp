/*
 * Picks the character shown for a level and starts loading its object. Create asks the feature
 * switch first, then TemplateFor goes through the level's fail conditions, characters, bubbles and
 * goals, and the first match wins. An empty name becomes an empty handle.
 */
#include "round/goal_info/level_character_view.h"

#include "engine/base/enum_names.h"
#include "grid/grid_item_types.h"
#include "level/characters/level_character_model.h"

#include <algorithm>

namespace velmora
{
namespace
{
const RegisterComponent<LevelCharacterView> LevelCharacterViewRegistered;

bool CanSink(const BubbleLevelVo& level)
{
    return level.FailConditions &&
           std::ranges::find(*level.FailConditions, LevelFailConditionType::SinkLevel,
                             &LevelFailConditionPayload::LevelFailConditionType) != level.FailConditions->end();
}

bool HasReze(const BubbleLevelVo& level)
{
    return std::ranges::find(level.CharacterIds, EnumName(CharacterId::Reze)) != level.CharacterIds.end();
}

// Looks through every type in a cell, so an item that shares its cell with another counts too.
bool Holds(const BubbleLevelVo& level, GridItemTypeSet types)
{
    return std::ranges::any_of(
        level.Bubbles,
        [&](auto& cell) { return std::ranges::any_of(cell.Types, [&](auto type) { return types.Contains(type); }); });
}

// Nobody: "".
std::string TemplateFor(LevelDifficulty difficulty, const BubbleLevelVo& level)
{
    if (CanSink(level))
        return "RatLemonade";
    // Comes after sinking, so a level that has both gives RatLemonade. Ice without Reze falls
    // through to the goals.
    if (HasReze(level) && Holds(level, GridItemTypes::IceBlockers))
        return "RatGum";
    if (HasReze(level) && Holds(level, GridItemTypeSet{GridItemType::Poisoned}))
        return "RatOil";
    // A level without goals, or with nothing but BonusLevel goals, isn't ordinary.
    bool isOrdinary = level.Goals && std::ranges::any_of(*level.Goals, [](auto& goal)
                                                         { return goal.LevelGoalType != LevelGoalType::BonusLevel; });
    // A Hard level that matched nothing above gets nobody, even with ordinary goals.
    return difficulty == LevelDifficulty::Regular && isOrdinary ? "Chef" : "";
}
}

AssetHandle<Ref<SceneObject>> LevelCharacterView::Factory::Create(LevelDifficulty difficulty,
                                                                  const BubbleLevelVo& level) const
{
    if (!_features.IsFeatureEnabled(FeatureType::PreLevelBoosters, &level))
        return {};
    auto name = TemplateFor(difficulty, level);
    return name.empty() ? AssetHandle<Ref<SceneObject>>() : InstantiateAsync(name + "Character");
}
}
