#pragma once

#include "config/environments/url_paths.h"
#include "config/remote/base_remote_config_initializer.h"
#include "economy/goods/goods_payload.h"

namespace velmora
{
// What the player gets for a level that is a milestone; several rows of one level are several rewards.
struct LevelsMilestoneConfiguration : AConfigPayload
{
    int Level = 0;
    GoodsPayloadPtr GoodsPayload;
    GoodsPayloads Goods; // of the whole milestone

    static void Describe(Columns<LevelsMilestoneConfiguration>& columns);
};

class ILevelsMilestoneConfigurationService
{
public:
    virtual ~ILevelsMilestoneConfigurationService() = default;
    virtual void SetConfigurations(std::vector<LevelsMilestoneConfiguration> rows) = 0;
    // The last one below a level, and the first one from it on; null when there is none.
    virtual const LevelsMilestoneConfiguration* GetPrevMilestoneConfig(int level) const = 0;
    virtual const LevelsMilestoneConfiguration* GetNextMilestoneConfig(int level) const = 0;
};

class LevelsMilestoneConfigurationService : public ILevelsMilestoneConfigurationService
{
public:
    void SetConfigurations(std::vector<LevelsMilestoneConfiguration> rows) override;
    const LevelsMilestoneConfiguration* GetPrevMilestoneConfig(int level) const override;
    const LevelsMilestoneConfiguration* GetNextMilestoneConfig(int level) const override;

private:
    std::vector<LevelsMilestoneConfiguration> _milestones; // in the order of their levels
};

class LevelsMilestoneConfigInitializer : public TableInitializer<LevelsMilestoneConfiguration>
{
public:
    LevelsMilestoneConfigInitializer(RemoteConfigFiles& files, ILevelsMilestoneConfigurationService& service)
        : TableInitializer(UrlPaths::LevelsMilestoneConfiguration, files,
                           [&](auto rows) { service.SetConfigurations(std::move(rows)); })
    {
    }
};
}
