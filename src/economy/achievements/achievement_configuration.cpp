/*
 * Describes the achievement table's columns and turns its raw rows into configurations with a
 * typed unlock condition. The condition's type stays text while the table is read and is
 * interpreted only in Convert, where a bad one costs just its own row. The service then holds a
 * list in which each ID occurs once.
 */
#include "economy/achievements/achievement_configuration.h"

#include "economy/goods/goods_csv_parser.h"
#include "engine/base/log.h"
#include "engine/text/numbers.h"

#include <set>

namespace velmora
{
namespace
{
// The type decides which column is read: the level for LevelStarted, the room index for
// RoomsDayProgressReached. The other one is ignored, which is why both are optional in the table.
AchievementUnlockCondition ReadCondition(const AchievementRawConfiguration& row)
{
    auto type = ParseEnum<AchievementUnlockConditionType>(row.ConditionType);
    if (!type)
        throw std::invalid_argument("Failed parse IAchievementUnlockCondition, value=\"" + row.ConditionType + "\"");
    switch (*type)
    {
    case AchievementUnlockConditionType::LevelStarted:
        return StartLevelAchievementUnlockCondition{ParseCell<int>(row.ConditionLevel)};
    case AchievementUnlockConditionType::RoomsDayProgressReached:
        return RoomsDayProgressAchievementUnlockCondition{ParseCell<int>(row.RoomIndex)};
    }
    // Reached by a type that the enum knows but the switch doesn't handle, so a new type needs its
    // own case above.
    throw std::invalid_argument("Not supported IAchievementUnlockCondition, value=\"" + row.ConditionType + "\"");
}
}

void AchievementRawConfiguration::Describe(Columns<AchievementRawConfiguration>& columns)
{
    // The three reward titles must stand in the order of ParseReward's parameters: Combined checks
    // their number, not their order.
    columns.Required("id", &AchievementRawConfiguration::ID)
        .Optional("name", &AchievementRawConfiguration::Name)
        .Required("condition_type", &AchievementRawConfiguration::ConditionType)
        .Optional("condition_level", &AchievementRawConfiguration::ConditionLevel)
        .Optional("room_index", &AchievementRawConfiguration::RoomIndex)
        .Combined({"reward_type", "reward_amount", "reward_grid_item_type"}, &AchievementRawConfiguration::Reward,
                  &GoodsCSVParser::ParseReward)
        .Of<AConfigPayload>();
}

void AchievementsConfigurationService::SetConfigurations(std::vector<AchievementConfiguration> configurations)
{
    std::set<AchievementId> known;
    // The first of several equal IDs stays: a, b, a becomes a, b. The set is captured by
    // reference, since the algorithm may copy the predicate and the copies must share it.
    std::erase_if(configurations, [&](auto& one) { return !known.insert(one.ID).second; });
    _configurations = std::move(configurations);
}

std::vector<AchievementConfiguration>
AchievementsConfigurationInitializer::Convert(const std::vector<AchievementRawConfiguration>& rows)
{
    std::vector<AchievementConfiguration> configurations;
    for (auto& row : rows)
        try
        {
            // ReadCondition throws before anything is added, so a failed row leaves no half-made
            // entry and the result can be shorter than the input.
            configurations.push_back({row.ID, row.Name, ReadCondition(row), {row.Reward}});
        }
        catch (const std::exception& error)
        {
            LogError("{}", error.what());
        }
    return configurations;
}
}
