#pragma once

#include "config/environments/url_paths.h"
#include "config/remote/base_remote_config_initializer.h"
#include "economy/goods/goods_payload.h"

#include <string>
#include <variant>
#include <vector>

namespace velmora
{
enum class AchievementUnlockConditionType : std::int32_t
{
    LevelStarted = 0,
    RoomsDayProgressReached = 1
};

// The player begins this level, or a later one.
struct StartLevelAchievementUnlockCondition
{
    int Level = 0;
    bool operator==(const StartLevelAchievementUnlockCondition&) const = default;
};
// The room of this day, counted from 1, is finished. The rooms themselves hand out its goods.
struct RoomsDayProgressAchievementUnlockCondition
{
    int DayIndex = 0;
    bool operator==(const RoomsDayProgressAchievementUnlockCondition&) const = default;
};
using AchievementUnlockCondition =
    std::variant<StartLevelAchievementUnlockCondition, RoomsDayProgressAchievementUnlockCondition>;

using AchievementId = std::string;

// Something to reach, and its reward.
struct AchievementConfiguration
{
    AchievementId ID;
    std::string Name;
    AchievementUnlockCondition UnlockCondition;
    GoodsPayloads Goods;
};

class IAchievementsConfigurationService
{
public:
    virtual ~IAchievementsConfigurationService() = default;
    // Of two with one id the first counts.
    virtual void SetConfigurations(std::vector<AchievementConfiguration> configurations) = 0;
    virtual const std::vector<AchievementConfiguration>& All() const = 0;

    // Those with this kind of condition, in the table's order.
    template <class Condition>
    std::vector<AchievementConfiguration> GetConfigurations() const
    {
        std::vector<AchievementConfiguration> found;
        for (auto& one : All())
            if (std::holds_alternative<Condition>(one.UnlockCondition))
                found.push_back(one);
        return found;
    }
    const AchievementConfiguration* Get(const AchievementId& id) const
    {
        auto found = std::ranges::find(All(), id, &AchievementConfiguration::ID);
        return found == All().end() ? nullptr : &*found;
    }
};

class AchievementsConfigurationService : public IAchievementsConfigurationService
{
public:
    void SetConfigurations(std::vector<AchievementConfiguration> configurations) override;
    const std::vector<AchievementConfiguration>& All() const override { return _configurations; }

private:
    std::vector<AchievementConfiguration> _configurations;
};

// As the table writes one.
struct AchievementRawConfiguration : AConfigPayload
{
    std::string ID;
    std::string Name;
    std::string ConditionType;
    std::string ConditionLevel;
    std::string RoomIndex;
    GoodsPayloadPtr Reward;

    static void Describe(Columns<AchievementRawConfiguration>& columns);
};

class AchievementsConfigurationInitializer : public TableInitializer<AchievementRawConfiguration>
{
public:
    AchievementsConfigurationInitializer(RemoteConfigFiles& files, IAchievementsConfigurationService& service)
        : TableInitializer(UrlPaths::AchievementsConfig, files,
                           [&](auto rows) { service.SetConfigurations(Convert(rows)); })
    {
    }

private:
    // A row that makes no sense costs only itself.
    static std::vector<AchievementConfiguration> Convert(const std::vector<AchievementRawConfiguration>& rows);
};
}
